import type { Page } from '@playwright/test';
import sharp from 'sharp';

import { expect, simulate, test as base, type Account } from './fixtures';

interface Pair {
  sara: Account;
  omid: Account;
  threadId: string;
  /** A request of Omid's under the conversation's path. */
  asOmid: (method: string, path: string, body?: unknown) => Promise<any>;
  /** How many messages Sara has not read. */
  unread: () => Promise<number>;
}

const test = base.extend<{ pair: (messages?: number | string[]) => Promise<Pair> }>({
  pair: ({ account, service }, provide) =>
    provide(async (messages = 0) => {
      const sara = await account({ verified: true, firstName: 'Sara' });
      const omid = await account({ verified: true, firstName: 'Omid', gender: 'man', filled: true });
      const members = [sara.memberId, omid.memberId];
      const { threadId } = await service.control('/threads', { members, messages, minutesApart: 20 });
      const asOmid: Pair['asOmid'] = async (method, path, body) =>
        (
          await service.control(`/as/${omid.memberId}`, {
            method,
            path: `/chat/threads/${threadId}${path}`,
            body,
          })
        ).body;
      const unread = async () =>
        (await service.control(`/as/${sara.memberId}`, { method: 'GET', path: '/chat/unread' })).body.total;
      return { sara, omid, threadId, asOmid, unread };
    }),
});

const list = (page: Page) => page.getByTestId(/^j5-thread-list/);
const bubble = (page: Page, text: string | RegExp) => list(page).getByText(text).last();

async function write(page: Page, text: string) {
  await page.getByTestId('j5-input').fill(text);
  await page.getByTestId('j5-send').click();
}

async function record(page: Page, slide = 0) {
  const { x, y } = (await page.getByTestId('j5-mic').boundingBox())!;
  await page.mouse.move(x + 24, y + 24);
  await page.mouse.down();
  await expect(page.getByTestId('j5-recording')).toContainText(/0:0[1-9]/);
  await page.mouse.move(x + 24 + slide, y + 24);
  await page.mouse.up();
}

async function sendPhoto(page: Page, caption: string) {
  const create = { width: 2000, height: 1500, channels: 3, background: 'teal' } as const;
  const buffer = await sharp({ create }).jpeg().toBuffer();
  await page.getByTestId('j5-attach').click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('j5-attach-gallery').click();
  await (await chooser).setFiles({ name: 'sea.jpg', mimeType: 'image/jpeg', buffer });
  await page.getByTestId('j5-preview-input').fill(caption);
  await page.getByTestId('j5-preview-send').click();
}

const MICROPHONE = { permissions: { microphone: { status: 'granted' } } };

test('a conversation shows whose it is before it has loaded', async ({ page, phone, pair, service }) => {
  const { sara, threadId } = await pair(['Is the kettle on?']);
  await phone({ account: sara, lang: 'en' });
  await page.goto('/home');
  await service.control('/faults', { path: `/chat/threads/${threadId}`, delayMs: 5_000 });
  await page.getByTestId(`j5-row-${threadId}`).click();
  await expect(page.getByTestId('j5-peer')).toContainText('Omid');
  await expect(bubble(page, 'Is the kettle on?')).toBeHidden();
  await expect(bubble(page, 'Is the kettle on?')).toBeVisible();
});

test('a list that could not be loaded comes by itself, a conversation whole when tried again', async ({
  page,
  phone,
  pair,
}) => {
  const { sara, threadId } = await pair(['Is the kettle on?']);
  await page.clock.install();
  await phone({ account: sara });
  // A new live connection would have everything read.
  await page.routeWebSocket(/\/ws\//, (socket) => socket.close());
  await page.route('**/v1/chat/threads', (route) => route.abort());
  await page.goto('/home');
  await expect(page.getByTestId('j5-list-error')).toBeVisible();
  await page.unroute('**/v1/chat/threads');
  await page.clock.fastForward(25_000);
  await expect(page.getByTestId(`j5-row-${threadId}`)).toBeVisible();

  const reads = `**/v1/chat/threads/${threadId}**`;
  let failures = 0;
  await page.route(reads, (route) => {
    failures++;
    return route.fulfill({ status: 500, json: { code: 'internal' } });
  });
  await page.getByTestId(`j5-row-${threadId}`).click();
  // Each of its two reads is tried three times.
  await expect.poll(() => failures).toBe(6);
  await page.unroute(reads);
  await page.getByTestId('gate-error-retry').click();
  await expect(bubble(page, 'Is the kettle on?')).toBeVisible();
});

test('two members talk, react, and send a voice note and a photo', async ({
  page,
  phone,
  otherPhone,
  pair,
}) => {
  const { sara, omid, threadId } = await pair();
  await phone({ account: sara, lang: 'en' });
  await simulate(page, MICROPHONE);
  const his = await otherPhone({ account: omid, lang: 'en' });
  await Promise.all([page.goto(`/chat/${threadId}`), his.goto('/home')]);
  await expect(his.getByTestId(`j5-row-${threadId}`)).toContainText('is interested too');

  await page.getByTestId('j5-ice-1').click();
  await page.getByTestId('j5-send').click();
  await expect(his.getByTestId(`j5-row-${threadId}-dot`)).toBeVisible();
  await his.getByTestId(`j5-row-${threadId}`).click();
  await expect(his.getByTestId('j5-opening-move')).toContainText('?');
  await expect(page.getByRole('img', { name: 'Read' })).toBeVisible();
  await page.getByTestId('j5-receipts-hint').getByRole('link').click();
  await page.getByTestId('privacy-receipts').click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByTestId('j5-receipts-hint')).toBeHidden();

  await his.getByTestId('j5-input').fill('Long walks');
  await expect(page.getByTestId('j5-typing')).toBeVisible();
  await his.getByTestId('j5-send').click();
  await bubble(page, 'Long walks').click({ delay: 700 });
  await page.getByTestId('j5-react-warm').click();
  await expect(his.getByRole('img', { name: 'Warm' })).toBeVisible();
  await page.getByTestId('j5-call').click();
  await expect(page.getByTestId('j5-voice-lock')).toContainText(/you 1\s· .?Omid.? 1/);

  await record(page, -60);
  await record(page);
  await sendPhoto(page, 'The sea');
  await expect(his.getByTestId(/^j5-photo-reveal/)).toBeVisible();
  await his.getByTestId(/^j5-photo-reveal/).click({ delay: 700 });
  await his.getByTestId('j5-react-curious').click();
  await expect(page.getByRole('img', { name: 'Curious' })).toBeVisible();
  await expect(bubble(his, 'The sea')).toBeHidden();
  await his.getByTestId(/^j5-photo-reveal/).click();
  await expect(bubble(his, 'The sea')).toBeVisible();
  await expect(his.getByRole('img', { name: 'Photo' })).toHaveJSProperty('naturalWidth', 1440);
  await his.getByRole('img', { name: 'Photo' }).click();
  await his.getByTestId('photo-viewer-close').click();
  const voice = his.getByTestId(/^j5-voice-play/);
  await his.route('**/media/*', (route) => route.abort());
  await voice.click();
  await expect(his.getByRole('alert')).toContainText('Something didn’t work');
  await his.unroute('**/media/*');
  await voice.click();
  await expect(his.getByRole('button', { name: 'Pause' })).toBeVisible();
  await expect(his.getByRole('button', { name: 'Play' })).toHaveCount(1);

  // Three messages each: the record has followed without a reload.
  await write(his, 'Lovely');
  await write(his, 'Where is it?');
  await expect(page.getByTestId('j5-voice-lock')).toContainText(/you 3\s· .?Omid.? 3/);
  await page.getByTestId('j5-call').click();
  await page.getByTestId('j5-consent-call').click();
  await expect(page).toHaveURL(/\/call\//);
});

test('what is written offline outlives a restart and arrives once, in order', async ({
  page,
  phone,
  pair,
  service,
}) => {
  const { sara, threadId, asOmid } = await pair(['Are you there?']);
  await phone({ account: sara, lang: 'en' });
  await simulate(page, MICROPHONE);
  await page.goto(`/chat/${threadId}`);
  await expect(bubble(page, 'Are you there?')).toBeVisible();

  await page.context().setOffline(true);
  const texts = Array.from({ length: 10 }, (_, n) => `Offline ${n + 1}`);
  for (const text of texts.slice(0, 8)) await write(page, text);
  await record(page);
  await write(page, texts[8]);
  await sendPhoto(page, 'Kept');
  await write(page, texts[9]);
  await expect(list(page).getByText('Queued to send')).toHaveCount(12);
  await expect
    .poll(() => page.evaluate(async () => (await (await caches.open('quorel.kept')).keys()).length))
    .toBe(2);
  await page.goto('about:blank');

  await page.context().setOffline(false);
  await service.control('/faults', {
    path: `/chat/threads/${threadId}/messages`,
    method: 'POST',
    failure: 'lost',
  });
  await page.goto('/home');
  const stored = async () =>
    (await asOmid('GET', '/messages')).items.slice(1) as { kind: string; body: string }[];
  await expect.poll(async () => (await stored()).length, { timeout: 20_000 }).toBe(12);
  await page.getByTestId(`j5-row-${threadId}`).click();
  await expect(list(page).getByText(/^Offline/)).toHaveCount(10);
  await expect(page.getByTestId(/^j5-(outbox|pending)/)).toHaveCount(0);
  const arrived = (await stored()).map(({ kind, body }) => (kind === 'text' ? body : kind));
  expect(arrived).toEqual([...texts.slice(0, 8), 'voice', texts[8], 'image', texts[9]]);
});

test('a search hit 3,000 messages back; events and a reconnection read no old page', async ({
  page,
  phone,
  pair,
  service,
}) => {
  const messages = Array.from({ length: 3_100 }, (_, n) =>
    n === 100 ? 'The pomegranate tree' : `Line ${n}.`,
  );
  const { sara, threadId, asOmid, unread } = await pair(messages);
  await phone({ account: sara, lang: 'en' });
  await page.goto('/home');
  await page.getByTestId('j5-search').fill('pomegr');
  await page.getByTestId(/^j5-search-hit/).click();
  await expect(page.getByTestId(/^j5-thread-at/)).toContainText('The pomegranate tree');
  await expect(page.getByTestId(/^j5-thread-at/)).toBeInViewport();

  // What she did meanwhile on another phone shows while the list stands still.
  const found = await page.getByTestId(/^j5-thread-at/).getAttribute('data-testid');
  await service.control('/sockets', { memberId: sara.memberId, drop: 'network' });
  await service.control(`/as/${sara.memberId}`, {
    method: 'POST',
    path: `/chat/messages/${found!.slice('j5-thread-at-'.length)}/reactions`,
    body: { reaction: 'warm' },
  });
  await expect(page.getByRole('img', { name: 'Warm' })).toBeInViewport();

  const wheelUntil = (text: string, by: number) =>
    expect(async () => {
      await page.mouse.move(195, 400);
      await page.mouse.wheel(0, by);
      await expect(bubble(page, text)).toBeAttached({ timeout: 200 });
    }).toPass({ intervals: [50], timeout: 20_000 });
  await asOmid('POST', '/messages', { body: 'Far below', clientId: 'c0' });
  await wheelUntil('Line 130.', 400);
  expect(await unread()).toBe(1);

  await page.context().setOffline(true);
  await write(page, 'Found it');
  await expect(page).toHaveURL(`/chat/${threadId}`);
  await expect(bubble(page, 'Found it')).toBeInViewport();
  // On a slow line the old messages don't stand there without it.
  let answer = () => {};
  const newest = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/messages', async (route) => {
    if (route.request().method() === 'GET') await newest;
    await route.continue();
  });
  await page.context().setOffline(false);
  await expect(list(page)).toHaveCount(0);
  answer();
  await expect(bubble(page, 'Found it')).toBeInViewport();
  await expect.poll(unread).toBe(0);
  await write(page, 'Stupid');
  await expect(page.getByTestId('j5-tone')).toBeVisible();
  await wheelUntil('Line 3030.', -900);
  await expect(page.getByTestId('j5-floating-day')).toBeVisible();
  const told = page.waitForResponse('**/notifications/dots');
  await asOmid('POST', '/messages', { body: 'Below what she sees', clientId: 'c3' });
  await expect(bubble(page, 'Below what she sees')).toBeAttached();
  await told;
  await wheelUntil('Line 3000.', -900);
  expect(await unread()).toBe(1);
  const dots = await service.control(`/as/${sara.memberId}`, { method: 'GET', path: '/notifications/dots' });
  expect(dots.body.paths).toHaveLength(1);
  await simulate(page, { pushTap: { id: 'tapped', data: { kind: 'message', threadId } } });
  await expect(bubble(page, 'Below what she sees')).toBeInViewport();
  await wheelUntil('Line 3000.', -900);
  await write(page, 'Back again');
  await expect(bubble(page, 'Back again')).toBeInViewport();
  await expect.poll(unread).toBe(0);

  // The service's copy takes over the row; the row doesn't go and come again.
  await service.control('/faults', {
    path: `/chat/threads/${threadId}/messages`,
    method: 'POST',
    delayMs: 1_000,
  });
  await write(page, 'In place');
  const row = await page
    .getByTestId(/^j5-outbox/)
    .filter({ hasText: 'In place' })
    .locator('..')
    .elementHandle();
  await expect(page.getByTestId(/^j5-outbox/)).toHaveCount(0);
  expect(await row!.evaluate((node) => node.isConnected)).toBe(true);

  const reads: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().includes('/messages')) reads.push(request.url());
  });
  await asOmid('POST', '/messages', { body: 'Live', clientId: 'c1' });
  await asOmid('POST', '/read');
  await expect(bubble(page, 'Live')).toBeInViewport();
  await expect(page.getByTestId('j5-receipts-hint')).toBeInViewport();
  expect(reads).toEqual([]);

  await service.control('/sockets', { memberId: sara.memberId, drop: 'network' });
  await asOmid('POST', '/messages', { body: 'Missed', clientId: 'c2' });
  await expect(bubble(page, 'Missed')).toBeInViewport();
  expect(reads).toHaveLength(1);
});

test('what comes while a found message is on screen is read, though the list has never moved', async ({
  page,
  phone,
  pair,
}) => {
  const { sara, threadId, asOmid, unread } = await pair(['Hi', 'The pomegranate tree']);
  const [, { id }] = (await asOmid('GET', '/messages')).items;
  await phone({ account: sara, lang: 'en' });
  await page.goto(`/chat/${threadId}?at=${id}`);
  await expect(page.getByTestId(`j5-thread-at-${id}`)).toBeInViewport();
  await expect.poll(unread).toBe(0);
  await asOmid('POST', '/messages', { body: 'Is it still there?', clientId: 'c1' });
  await expect(bubble(page, 'Is it still there?')).toBeInViewport();
  await expect.poll(unread).toBe(0);
});

test('what could not be caught up with shows as missing, stays unread, and is asked for again', async ({
  page,
  phone,
  pair,
  service,
}) => {
  const { sara, threadId, asOmid, unread } = await pair(['Hi', 'Hello']);
  const write = (body: string) => asOmid('POST', '/messages', { body, clientId: body });
  await phone({ account: sara, lang: 'en' });
  await page.goto(`/chat/${threadId}`);
  // Live, and all read: nothing more is on its way that would mark what is missed as read.
  await write('Live');
  await expect(bubble(page, 'Live')).toBeVisible();
  await expect.poll(unread).toBe(0);

  const messages = `**/chat/threads/${threadId}/messages`;
  await page.route(messages, (route) => route.fulfill({ status: 502, body: 'Bad gateway' }));
  await page.context().setOffline(true);
  await service.control('/sockets', { memberId: sara.memberId, drop: 'network' });
  await write('Missed');
  await page.context().setOffline(false);
  let heard = 0;
  await expect(async () => {
    await write(`Heard ${++heard}`);
    await expect(bubble(page, /^Heard/)).toBeVisible({ timeout: 1_000 });
  }).toPass();
  await expect(page.getByTestId('j5-gap')).toBeVisible();
  await expect(bubble(page, 'Missed')).toBeHidden();
  expect(await unread()).toBe(1 + heard);

  await page.unroute(messages);
  await expect(bubble(page, 'Missed')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByTestId('j5-gap')).toBeHidden();
  await expect.poll(unread).toBe(0);
});

test('where no live connection comes through, a conversation still goes on, and says that it has ended', async ({
  page,
  phone,
  pair,
}) => {
  const { sara, threadId, asOmid } = await pair(['Hi']);
  await phone({ account: sara, lang: 'en' });
  await page.routeWebSocket(/\/ws\//, (socket) => socket.close());
  await page.goto(`/chat/${threadId}`);
  await expect(page.getByTestId('j5-opening-move')).toBeVisible();
  await asOmid('POST', '/messages', { body: 'Are you there?', clientId: 'c1' });
  await expect(bubble(page, 'Are you there?')).toBeVisible();
  await asOmid('POST', '/end', {});
  await write(page, 'Yes');
  await expect(page.getByTestId('j5-closed-bar')).toBeVisible();
});

test('a text is on screen, and on its way, before the service has said whose phone this is', async ({
  page,
  phone,
  pair,
}) => {
  const { sara, threadId, asOmid } = await pair(['Hi']);
  await phone({ account: sara, lang: 'en' });
  await page.route('**/profile/me', () => {});
  await page.goto(`/chat/${threadId}`);
  await write(page, 'Hello');
  await expect(bubble(page, 'Hello')).toBeVisible();
  await expect.poll(async () => (await asOmid('GET', '/messages')).items.at(-1).body).toBe('Hello');
});

test('a harsh text is held back, a covered conversation stays unread, and a block looks like an ending', async ({
  page,
  phone,
  pair,
  service,
}) => {
  const { sara, omid, threadId, asOmid, unread } = await pair([
    'Hi',
    'Hello',
    'Write to me on Telegram, stupid',
  ]);
  await phone({ account: sara, lang: 'en' });
  await page.goto(`/chat/${threadId}`);
  await expect(page.getByTestId('j5-tip')).toBeVisible();
  await page.getByTestId('j5-bother-fine').click();

  const field = page.getByTestId('j5-input');
  const path = `/chat/threads/${threadId}/messages`;
  await service.control('/faults', { path, method: 'POST', delayMs: 1_500 });
  await write(page, 'You idiot');
  await field.fill('No thanks');
  await page.getByTestId('j5-tone-edit').click();
  await expect(field).toHaveValue('You idiot\nNo thanks');
  await page.getByTestId('j5-send').click();
  await expect(field).toHaveValue('You idiot\nNo thanks');

  // Something else first: the held text stays, until it is sent or given up.
  const last = async () => (await asOmid('GET', '/messages')).items.at(-1).body;
  await field.fill('');
  await write(page, 'Wait');
  await expect.poll(last).toBe('Wait');
  await expect(bubble(page, 'No thanks')).toBeVisible();
  await page.getByTestId('j5-tone-send').click();
  await expect.poll(last).toBe('You idiot\nNo thanks');
  await write(page, 'Stupid');
  await field.fill('');
  await page.getByTestId('j5-tone-drop').click();
  await expect(page.getByTestId('j5-tone')).toBeHidden();

  await field.fill('Fine');
  await page.getByTestId('j5-peer').click();
  await expect(page).toHaveURL(/\/person\//);
  await asOmid('POST', '/messages', { body: 'Sorry', clientId: 'c1' });
  await expect(page.getByText('Sorry').last()).toBeAttached();
  expect(await unread()).toBe(1);
  // The banner leads back to the conversation beneath, where the draft still stands.
  await page.getByTestId('notice-banner').click();
  await expect(page).toHaveURL(`/chat/${threadId}`);
  await expect(field).toHaveValue('Fine');
  await page.getByTestId('j5-send').click();
  await expect.poll(last).toBe('Fine');
  await expect(field).toHaveValue('');
  await expect.poll(unread).toBe(0);
  await expect(page.getByTestId('j5-bother-fine')).toBeHidden();

  await field.fill('Half a sente');
  await service.control(`/as/${omid.memberId}`, {
    method: 'POST',
    path: `/discover/${sara.memberId}/block`,
    body: {},
  });
  await expect(page.getByText(/Omid.? left the conversation/).first()).toBeVisible();
  await expect(page.getByTestId('j5-closed-bar')).toContainText('You can’t send messages here');
  await expect(page.getByTestId('j5-ended')).toBeVisible();
  await expect(page.getByTestId('j5-call')).toBeHidden();
});
