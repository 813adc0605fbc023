import type { Page } from '@playwright/test';

import type { createClient } from '../service/client';
import { fa } from '../src/i18n/catalogue';

import { expect, simulate, test, type Account } from './fixtures';

const press = (page: Page, id: string) => page.getByTestId(id).click();
const back = (page: Page) => page.getByTestId('back').last().click();

/** The service acts, and the phone never hears of it. */
const loseAnswer = (page: Page, path: string) =>
  page.route(
    `**/v1/support${path}`,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );

/** Asks as the member does, on another device. */
const elsewhere =
  ({ control }: Pick<ReturnType<typeof createClient>, 'control'>, { memberId }: Account) =>
  async (method: string, path: string, body?: object) =>
    (await control(`/as/${memberId}`, { method, path: `/support${path}`, body })).body;

test('a visitor is heard once, whatever becomes of the answer, and no link can claim a receipt', async ({
  page,
  phone,
  service,
}) => {
  await phone({ lang: 'en' });
  await page.goto('/help?sentRef=9999&sentHours=1&sentTo=someone%40elsewhere.example');
  await page.getByTestId('help-search').fill('مزاحمم');
  await press(page, 'faq-bothering');
  await press(page, 'faq-ask-bothering');
  await expect(page.getByTestId('ticket-quote')).toContainText('Someone is bothering me');

  const contact = `visitor-${Date.now()}@example.com`;
  const heard = async () =>
    (await service.control('/support/visitors')).filter((each: object) =>
      Object.values(each).includes(contact),
    );
  const body = page.getByTestId('ticket-body');
  await body.fill('He writes from ever new numbers');
  await page.getByTestId('ticket-contact').fill('12345');
  await press(page, 'ticket-send');
  await expect(page.getByText('Enter a valid mobile number or email.')).toBeVisible();

  await page.getByTestId('ticket-contact').fill(contact);
  await loseAnswer(page, '/public/tickets');
  await press(page, 'ticket-send');
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await expect(body).toHaveValue('He writes from ever new numbers');
  expect(await heard()).toHaveLength(1);
  await press(page, 'ticket-send');

  await expect(page.getByTestId('ticket-sent')).toContainText(contact);
  await expect(page).toHaveURL(/\/help$/);
  expect(await heard()).toMatchObject([{ topic: 'other', source: 'faq', faqKey: 'help.bothering' }]);
});

test('a member’s ticket goes with its screenshot, is answered, closed and opened again', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const answer = (id: string, body: string) =>
    service.control(`/support/tickets/${id}/answer`, { body, authorName: 'Mina Karimi' });
  await phone({ lang: 'en', account: me });
  await page.goto('/home');
  await page.getByTestId('tab-home').waitFor();
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });

  await simulate(page, { link: 'quorel://support/new?topic=bug&ref=QRL-4T7Z' });
  const form = page.getByTestId('new-ticket');
  await press(page, 'screenshot');
  await expect(page.getByTestId('screenshot-remove')).toBeVisible();
  await form.getByTestId('ticket-body').fill('My photo is turned on its side');
  // The picture has arrived, the ticket hasn't.
  await service.control('/faults', {
    path: '/support/tickets',
    method: 'POST',
    status: 500,
    code: 'internal',
  });
  await press(page, 'ticket-send');
  await press(page, 'toast-action');
  await expect(page.getByTestId('ticket-sent')).toContainText('Received. Reference:');
  const uploads = await service.control('/arrivals?path=/support/attachments');
  expect(uploads.filter(({ memberId }: Account) => memberId === me.memberId)).toHaveLength(1);

  const ask = elsewhere(service, me);
  const [{ id, ref }] = await ask('GET', '/tickets');
  expect(await ask('GET', `/tickets/${id}`)).toMatchObject({ topic: 'other', errorRef: 'QRL-4T7Z' });
  await back(page);
  await expect(page).toHaveURL('/home');
  await answer(id, 'We turned it back');
  await press(page, 'notice-banner');
  await expect(page).toHaveURL(`/help/tickets/${id}`);
  const ticket = page.getByTestId('ticket');
  await expect(ticket).toContainText(`Ticket ${ref}`);
  await expect(ticket.getByTestId('support-user').getByRole('img', { name: 'Screenshot' })).toBeVisible();
  await expect(ticket.getByTestId('support-team')).toContainText('Mina');

  await press(page, 'ticket-solved-yes');
  await expect(ticket).toContainText('Writing here opens it again');
  await page.getByTestId('ticket-reply').fill('It is back on its side');
  await loseAnswer(page, `/tickets/${id}/messages`);
  await press(page, 'ticket-reply-send');
  await expect(ticket.getByTestId('support-user')).toHaveCount(2);
  await expect(page.getByTestId('ticket-reply')).toHaveValue('');
  await expect(ticket).toContainText('Open · in the queue');

  // It comes while the member writes on.
  await page.getByTestId('ticket-reply').fill('And it is dark');
  await answer(id, 'Now it will stay');
  await expect(ticket.getByTestId('support-team')).toHaveCount(2);
  await expect(page.getByTestId('notice-banner')).toBeHidden();
  await expect(page.getByTestId('ticket-reply')).toHaveValue('And it is dark');
  await page.getByTestId('ticket-reply').fill('');
  await press(page, 'ticket-solved-no');
  await expect(page.getByTestId('ticket-reply')).toBeFocused();
});

test('the app ends before a ticket’s answer: it is all there again, and goes once', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const ask = elsewhere(service, me);
  const words = 'It happened again';
  await ask('POST', '/tickets', { topic: 'other', body: words });
  await phone({ lang: 'en', account: me });
  const named = page.waitForResponse('**/profile/me');
  await page.goto('/home');
  await (await named).finished();
  await simulate(page, { link: 'quorel://support/new?topic=bug' });
  const picture = (await page.screenshot()).toString('base64');
  await simulate(page, { picker: [{ uri: `data:image/png;base64,${picture}`, width: 390, height: 844 }] });
  await press(page, 'screenshot');
  await page.getByTestId('ticket-body').fill(words);

  // It never arrives: the older one of the same words doesn't count.
  const path = '**/v1/support/tickets';
  await page.route(path, (route) => route.abort(), { times: 1 });
  await press(page, 'ticket-send');
  await expect(page.getByTestId('toast-action')).toBeVisible();
  expect(await ask('GET', '/tickets')).toHaveLength(1);

  let arrived = () => {};
  const arrival = new Promise<void>((resolve) => (arrived = resolve));
  let held = false;
  await page.route(path, async (route) => {
    if (held || route.request().method() !== 'POST') return route.continue();
    held = true;
    await route.fetch();
    arrived();
  });
  await press(page, 'ticket-send');
  await arrival;
  await page.goto('/help/tickets/new');
  await expect(page.getByTestId('ticket-body')).toHaveValue(words);
  await expect(page.getByTestId('screenshot-remove')).toBeVisible();
  await press(page, 'ticket-send');
  await expect(page.getByTestId('ticket-sent')).toBeVisible();
  const tickets = await ask('GET', '/tickets');
  expect(tickets).toHaveLength(2);
  const { messages } = await ask('GET', `/tickets/${tickets[1].id}`);
  expect(messages[0].attachment).toBeTruthy();
  await press(page, 'tickets-new');
  await expect(page.getByTestId('ticket-body')).toHaveValue('');
  await expect(page.getByTestId('screenshot-remove')).toBeHidden();
});

test('a reply stays until it has arrived, also when its member has left the ticket', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  const ask = elsewhere(service, me);
  const { id } = await ask('POST', '/tickets', { topic: 'other', body: 'Something is wrong' });
  await phone({ lang: 'en', account: me });
  await page.goto('/help/tickets');
  const reply = page.getByTestId('ticket-reply');
  const sending = page.getByTestId('support-sending');
  const written = page.getByTestId('support-user');
  /** Sends while the line holds; what then becomes of it is up to the given end. */
  async function sendAndLeave(end: 'lost' | 'arrived') {
    let go = () => {};
    const held = new Promise<void>((resolve) => (go = resolve));
    await page.route(
      '**/messages',
      async (route) => {
        await held;
        await (end === 'lost' ? route.abort() : route.continue());
      },
      { times: 1 },
    );
    await press(page, 'ticket-reply-send');
    await expect(sending).toBeVisible();
    await back(page);
    return go;
  }

  await press(page, `ticket-${id}`);
  await reply.fill('It still is');
  (await sendAndLeave('lost'))();
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await press(page, `ticket-${id}`);
  await expect(reply).toHaveValue('It still is');
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await reply.fill('It still is wrong');
  await expect(page.getByTestId('toast-action')).toHaveCount(0, { timeout: 1_000 });

  const go = await sendAndLeave('arrived');
  await press(page, `ticket-${id}`);
  await expect(sending).toBeVisible();
  await reply.fill('And');
  go();
  await expect(written).toHaveCount(2);
  await expect(sending).toBeHidden();
  await expect(reply).toHaveValue('And');

  // The service has it, and the app ends before it hears so.
  await reply.fill('Thank you');
  await page.route('**/messages', (route) => void route.fetch().catch(() => {}), { times: 1 });
  await press(page, 'ticket-reply-send');
  await expect.poll(async () => (await ask('GET', `/tickets/${id}`)).messages.length).toBe(3);
  await page.reload();
  await expect(written).toHaveCount(3);
  await expect(reply).toHaveValue('');
});

test('a copy of the member’s data opens once, here or elsewhere', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ filled: true });
  const ask = elsewhere(service, me);
  const { id } = await ask('POST', '/tickets', { topic: 'data_request', body: 'داده‌هام رو می‌خوام' });
  const prepare = () =>
    service.control(`/support/tickets/${id}/answer`, { body: 'آماده‌ست', withData: true });
  await prepare();
  await phone({ account: me });
  await page.goto('/help/tickets');

  // Whoever leaves the ticket before the answer is taken nowhere, and the file stays.
  await press(page, `ticket-${id}`);
  await service.control('/faults', { path: `/support/tickets/${id}/export`, delayMs: 1_000 });
  const answered = page.waitForResponse('**/export');
  await press(page, 'data-file-open');
  await back(page);
  await answered;
  await press(page, `ticket-${id}`);
  await expect(page.getByTestId('data-file-open')).toBeEnabled();
  expect(page.context().pages()).toHaveLength(1);

  const opened = page.context().waitForEvent('page');
  await press(page, 'data-file-open');
  await opened;
  await expect(page.getByTestId('data-file-gone')).toBeVisible();

  await prepare();
  await expect(page.getByTestId('data-file')).toBeVisible();
  await fetch((await ask('POST', `/tickets/${id}/export`, {})).url);
  await press(page, 'data-file-open');
  await expect(page.getByTestId('data-file-gone')).toBeVisible();
  await expect(page.getByText(fa['errors.export_used'])).toBeHidden();
});

test('a copy of the data that was asked for before the lock opens for nobody behind it', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install();
  const me = await account({ locale: 'en' });
  const { id } = await elsewhere(service, me)('POST', '/tickets', { topic: 'data_request', body: 'Mine' });
  await service.control(`/support/tickets/${id}/answer`, { body: 'Here', withData: true });
  await phone({ lang: 'en', account: me, prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: {} });
  await page.goto(`/help/tickets/${id}`);

  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/export', (route) => held.then(() => route.continue()));
  await press(page, 'data-file-open');
  await simulate(page, {
    phase: 'background',
    biometrics: { result: { success: false, error: 'user_cancel' } },
  });
  // In the background a phone's timers rest, so the request outlasts it.
  await page.clock.setSystemTime(Date.now() + 600_000);
  await simulate(page, { phase: 'active' });
  const answered = page.waitForResponse('**/export');
  answer();
  await answered;
  await expect(page).toHaveURL('/login');
  await page.clock.runFor(1_000);
  expect(page.context().pages()).toHaveLength(1);
});

test('a locked phone shows nothing of the member’s tickets and writes nothing in their name', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  await elsewhere(service, me)('POST', '/tickets', { topic: 'other', body: 'Nobody may read this' });
  await phone({ lang: 'en', account: me, prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: { result: { success: false, error: 'user_cancel' } } });
  await page.goto('/');
  await expect(page).toHaveURL('/login?quick=1');
  await service.control('/faults', { path: '/auth/otp/request', status: 403, code: 'rate_limited' });
  await page.getByTestId('login-phone').fill(me.phone.slice(1));
  await press(page, 'login-send-code');
  await press(page, 'support-link');

  await expect(page.getByTestId('help-new')).toBeVisible();
  await expect(page.getByTestId('help-tickets')).toBeHidden();
  await press(page, 'help-new');
  await expect(page.getByTestId('ticket-contact')).toBeVisible();
  await expect(page.getByTestId('screenshot')).toBeHidden();
});
