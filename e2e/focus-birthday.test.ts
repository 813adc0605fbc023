import type { Page, Route } from '@playwright/test';

import { comeBack, expect, test } from './fixtures';

const TOWN = ['niloufar', 'mina', 'dorsa', 'zohreh', 'sara'];
/** Midnight in Tehran, at the beginning of the 10th of June. */
const MIDNIGHT = Date.parse('2027-06-09T20:30:00Z');

test.afterEach(({ service }) => service.control('/clock', { at: null }));

const firstCard = (page: Page) => page.getByTestId(/^card-[a-z]+$/).first();

test('the weekly notice leads to a focus, which changes who comes first once it is saved', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ gender: 'man', verified: true, locale: 'en' });
  await service.control('/deck', { memberId: me.memberId, only: TOWN });
  const ask = async (path: string) =>
    (await service.control(`/as/${me.memberId}`, { method: 'GET', path })).body;
  const { cards } = await ask('/discover/deck');
  const last = cards.findLast(({ job }: any) => job && job.key !== cards[0].job.key);
  const wanted = cards.find(({ job }: any) => job?.key === last.job.key);
  await phone({ lang: 'en', account: me });
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/discover');
  await expect(firstCard(page)).toHaveAttribute('data-testid', `card-${cards[0].id}`);

  const { memberId } = me;
  await expect.poll(async () => (await service.control('/sockets', { memberId })).sockets).toBe(1);
  await service.control('/notices', { memberId, kind: 'focus_reset' });
  await page.getByText('Choose this week’s focus.').first().click();
  await expect(page.getByTestId('j8-focus-preview')).toHaveText(/everyone, as usual/);
  await page.getByTestId(`j8-focus-job-${wanted.job.key}`).click();
  await expect(page.getByTestId('j8-focus-preview')).toHaveText(/in .?Tehran.? first/);

  await service.control('/faults', { path: '/focus', method: 'PUT', status: 503, times: 2 });
  await page.getByTestId('j8-focus-notes').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByTestId('j8-focus-notes')).toHaveAttribute('aria-checked', 'true');
  const refused = page.waitForResponse((response) => response.status() === 503);
  await page.getByTestId('j8-focus-save').click();
  await refused;
  await expect(page).toHaveURL('/focus');
  await page.getByTestId('j8-focus-save').click();
  await expect(page).toHaveURL('/discover');
  await expect(firstCard(page)).toHaveAttribute('data-testid', `card-${wanted.id}`);
});

test('a month of the other calendar stays until the member touches the months', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account();
  const asMe = async (method: string, body?: object) =>
    (await service.control(`/as/${me.memberId}`, { method, path: '/focus', body })).body.current;
  const birthMonth = { calendar: 'jalali', month: 7 };
  await asMe('PUT', { job: null, birthMonth });
  await phone({ lang: 'en', account: me });
  await page.goto('/focus');
  await page.getByTestId('j8-focus-job-law').click();
  await expect(page.getByTestId('j8-focus-preview')).toHaveText(/born in .?مهر/);
  await page.getByTestId('j8-focus-save').click();
  await expect(page).toHaveURL('/discover');
  expect(await asMe('GET')).toEqual({ job: 'law', birthMonthIn: birthMonth });

  await page.goto('/focus');
  await page.getByTestId('j8-focus-month-3').click();
  // It is saved, and only the answer gets lost.
  const loseAnswer = async (route: Route) => {
    if (route.request().method() !== 'PUT') return route.fallback();
    await route.fetch();
    await route.abort();
  };
  await page.route(/\/focus$/, loseAnswer);
  await page.getByTestId('j8-focus-save').click();
  await expect(page).toHaveURL('/discover');
  expect(await asMe('GET')).toEqual({ job: 'law', birthMonthIn: { calendar: 'gregorian', month: 3 } });
});

test.describe('the greeting', () => {
  test.beforeEach(async ({ page, service }) => {
    await service.control('/clock', { at: new Date(MIDNIGHT - 50_000).toISOString() });
    await page.clock.install({ time: MIDNIGHT - 50_000 });
  });

  test('comes at midnight by watcher and notice at once, and closes once, for good', async ({
    page,
    phone,
    account,
    service,
  }) => {
    const me = await account({ birthDate: '1996-06-10', locale: 'en', firstName: 'Nasim' });
    await service.control('/deck', { memberId: me.memberId, only: ['kaveh', 'milad'], limit: 1 });
    await phone({ lang: 'en', account: me });
    await page.goto('/discover');
    await page.getByTestId('card-kaveh').hover();
    await expect(async () => {
      await page.mouse.wheel(0, 240);
      await expect(page.getByTestId('feed-end-limit')).toBeInViewport({ timeout: 500 });
    }).toPass({ timeout: 20_000 });
    await page.getByTestId('tab-home').click();
    await expect(page).toHaveURL('/home');
    await service.control('/clock', { at: new Date(MIDNIGHT + 40_000).toISOString() });
    await page.clock.fastForward(60_000);
    const greeting = page.getByTestId('j8-birthday');
    await expect(greeting).toContainText(/Happy birthday, .?Nasim/);
    await expect(greeting).toHaveCount(1);

    await page.getByTestId('j8-birthday-go').evaluate((go) => {
      const press = () => go.dispatchEvent(new MouseEvent('click', { bubbles: true }));
      press();
      press();
      document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
    });
    await expect(greeting).toHaveCount(0);
    await expect(page).toHaveURL('/home');
    await expect.poll(() => service.control('/arrivals?path=/me/birthday/seen')).toHaveLength(1);
    // "See as many people as you like till midnight."
    await page.getByTestId('tab-discover').click();
    await expect(page.getByTestId('card-milad')).toBeInViewport();

    const again = page.waitForResponse(/me\/birthday$/);
    await page.reload();
    await again;
    await page.clock.runFor(2_000);
    await expect(page.getByTestId('tab-home')).toBeVisible();
    await expect(greeting).toHaveCount(0);
  });

  test('is due to others as well until midnight only', async ({ page, phone, account, service }) => {
    const him = await account({ gender: 'man', verified: true, birthDate: '1996-06-09', locale: 'en' });
    const me = await account({ verified: true, locale: 'en' });
    await service.control('/deck', { memberId: me.memberId, only: ['kaveh', him.memberId] });
    await phone({ lang: 'en', account: me });
    await page.goto('/discover');
    const pill = page.getByTestId('j8-pill-birthday');
    await expect(pill).toBeVisible();
    await service.control('/clock', { at: new Date(MIDNIGHT + 40_000).toISOString() });
    await page.clock.fastForward(60_000);
    await expect(pill).toHaveCount(0);
    await expect(page.getByTestId(`card-${him.memberId}`)).toBeVisible();
  });

  test('stays away while the word that it was seen is on its way', async ({
    page,
    phone,
    account,
    service,
  }) => {
    await service.control('/clock', { at: new Date(MIDNIGHT + 20_000).toISOString() });
    await phone({ lang: 'en', account: await account({ birthDate: '1996-06-10', locale: 'en' }) });
    let arrive = () => {};
    const held = new Promise<void>((resolve) => (arrive = resolve));
    await page.route('**/me/birthday/seen', (route) => held.then(() => route.continue()));
    await page.goto('/home');
    await page.getByTestId('j8-birthday-go').click();
    await expect(page).toHaveURL('/home');

    await comeBack(page);
    await page.clock.runFor(2_000);
    await expect(page.getByTestId('j8-birthday')).toHaveCount(0);
    const read = page.waitForResponse(/me\/birthday$/);
    arrive();
    await read;
    await page.clock.runFor(2_000);
    await expect(page.getByTestId('j8-birthday')).toHaveCount(0);
  });

  test('waits until the member is back at a tab', async ({ page, phone, account, service }) => {
    await service.control('/clock', { at: new Date(MIDNIGHT + 20_000).toISOString() });
    const me = await account({ birthDate: '1996-06-09' });
    await phone({ lang: 'fa', account: me, prefs: { appearance: 'dark' } });
    await page.goto('/settings/birthday');
    await expect(page.getByTestId('j8-birthday-date')).toHaveText(/۲۰ خرداد ۱۳۷۵.*شمسی/);

    await service.control('/faults', { path: '/me/birthday', method: 'PATCH', status: 503 });
    const tell = page.getByTestId('j8-birthday-tell');
    await tell.click();
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(tell).toHaveAttribute('aria-checked', 'true');
    await page.getByTestId('toast-action').click();
    await expect(tell).toHaveAttribute('aria-checked', 'false');
    await page.clock.runFor(2_000);
    await expect(page.getByTestId('j8-birthday')).toHaveCount(0);

    await page.getByTestId('back').click();
    await expect(page.getByTestId('j8-birthday')).toBeVisible();
  });
});
