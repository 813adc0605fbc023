import type { Locator } from '@playwright/test';

import { expect, simulate, test as base, type Account } from './fixtures';

/** Half past eleven in Tehran: the points day began an hour and a half ago. */
const MORNING = Date.parse('2027-01-04T08:00:00Z');
const HOUR = 3_600_000;

interface Friends {
  me: Account;
  threadId: string;
  /** What this phone has asked about points, as "GET /points". */
  asked: () => Promise<string[]>;
  /** The friend ends the conversation. */
  leave: () => Promise<unknown>;
}

const plain = (text: string | null) => text?.replace(/[\u200e\u200f\u2066-\u2069]/g, '').replace(/\s/g, ' ');
/** Without the marks that keep numbers and lines together. */
const text = (locator: Locator) => expect.poll(async () => plain(await locator.textContent()));
const name = (locator: Locator) => expect.poll(async () => plain(await locator.getAttribute('aria-label')));

const test = base.extend<{ friends: (lang: 'fa' | 'en', prefs?: object) => Promise<Friends>; atHome: void }>({
  /** Two who write with each other; the phone is the first one's. */
  friends: ({ account, phone, service }, provide) =>
    provide(async (lang, prefs = {}) => {
      const me = await account({ verified: true, filled: true, locale: lang });
      const friend = await account({ verified: true, gender: 'man', firstName: 'Omid' });
      const members = [me.memberId, friend.memberId];
      const { threadId } = await service.control('/threads', { members, messages: 2 });
      await phone({ lang, account: me, prefs: { ...prefs } });
      const asked = async () => {
        const arrivals: Record<string, string>[] = await service.control('/arrivals?path=/points');
        const mine = arrivals.filter(({ memberId }) => memberId === me.memberId);
        return mine.map(({ method, path }) => `${method} ${path}`);
      };
      const ending = { method: 'POST', path: `/chat/threads/${threadId}/end`, body: {} };
      const leave = () => service.control(`/as/${friend.memberId}`, ending);
      return { me, threadId, asked, leave };
    }),
  atHome: [
    async ({ service }, provide) => {
      await provide();
      await service.control('/clock', { at: null });
    },
    { auto: true },
  ],
});

test('a sent message flies into the chip, and the page has the same number', async ({
  page,
  service,
  friends,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const { threadId } = await friends('en');
  await page.goto('/home');
  const chip = page.getByTestId('j5-points-chip');
  await page.getByText('Omid').first().click();
  // The first touch of the day.
  await page.getByTestId('j5-input').fill('See you at six?');
  await service.control('/faults', {
    path: `/chat/threads/${threadId}/messages`,
    method: 'POST',
    delayMs: 2_000,
  });
  await page.getByTestId('j5-send').click();
  await page.getByTestId('j5-back').click();
  await expect(chip).toHaveAccessibleName(/100/);
  await page.getByTestId('earn-ride').waitFor({ state: 'attached' });
  await expect(chip).toHaveAccessibleName(/120/);

  await chip.click();
  const today = page.getByTestId('points-today-card');
  await text(today).toContain('120');
  await text(today).toContain('Room for 29 more this hour, 20 each.');
  await expect(page.getByTestId('balance-available')).toHaveAccessibleName('Available: 0');
});

test('the hour and the day end while the page is open, and the ledger has it', async ({
  page,
  service,
  friends,
}) => {
  await service.control('/clock', { at: new Date(MORNING).toISOString() });
  await page.clock.install({ time: MORNING });
  const { me, threadId } = await friends('en');
  const post = (path: string, body = {}) =>
    service.control(`/as/${me.memberId}`, { method: 'POST', path, body });
  await post('/points/presence');
  await post(`/chat/threads/${threadId}/messages`, { body: 'Hi', clientId: 'c1' });
  await page.goto('/points');
  const today = page.getByTestId('points-today-card');
  await text(today).toContain('Earned today · locks in tomorrow at 10:00');
  await text(today).toContain('Room for 29 more');
  await expect(page.getByText('No changes yet.')).toBeVisible();

  const pass = async (ms: number) => {
    await service.control('/clock', { advanceMs: ms });
    await page.clock.fastForward(ms);
  };
  await pass(HOUR / 2);
  await text(today).toContain('Room for 30 more');

  // After midnight it is the same points day still.
  await pass(12.5 * HOUR);
  await text(today).toContain('locks in today at 10:00');

  await pass(10 * HOUR);
  await expect(page.getByTestId('balance-available')).toHaveAccessibleName('Available: 120');
  await expect(page.getByTestId('balance-lifetime')).toHaveAccessibleName('Lifetime: 120');
  const entry = page.getByTestId(/^entry-pt_/).first();
  await name(entry).toBe('Activity on Quorel, Confirmed daily total · Jan 4, +120, Lifetime & available');
  await entry.click();
  await text(page.getByTestId('entry-sheet')).toContain('locked in at 10:00 the next morning');
});

test('an entry that locks in while its sheet is open is told of as it is then', async ({
  page,
  service,
  friends,
}) => {
  await service.control('/clock', { at: new Date(MORNING).toISOString() });
  await page.clock.install({ time: MORNING });
  const { me } = await friends('en');
  await service.control(`/as/${me.memberId}`, { method: 'POST', path: '/points/presence', body: {} });
  await page.goto('/points/history');
  await page.getByTestId(/^entry-pt_/).click();
  const sheet = page.getByTestId('entry-sheet');
  await text(sheet).toContain('lock in tomorrow at 10:00');
  await service.control('/clock', { advanceMs: 23 * HOUR });
  await page.clock.fastForward(23 * HOUR);
  await text(sheet).toContain('locked in at 10:00 the next morning');
});

test('a station has its moment once, after what the notice tells of', async ({ page, service, friends }) => {
  const { me, asked } = await friends('en');
  await service.control('/points', { memberId: me.memberId, award: 10_000 });
  await page.goto('/notifications');
  await page.getByTestId('notif-row-0').click();
  const moment = page.getByTestId('station-moment');
  await text(page.getByTestId('entry-sheet')).toContain('A gift from the Quorel team');
  await expect(moment).toHaveCount(0);
  await page.getByTestId('entry-ok').click();
  await text(moment).toContain('You made it to station one.');
  await text(moment).toContain('Nine to go.');
  await page.getByTestId('station-continue').click();
  await expect(moment).toHaveCount(0);

  // The next one, reached while the page is still open, waits until it is opened again.
  const available = page.getByTestId('balance-available');
  await service.control('/points', { memberId: me.memberId, award: 10_000 });
  await expect(available).toHaveAccessibleName('Available: 20,000');
  await expect(moment).toHaveCount(0);
  await page.goto('/points');
  await text(moment).toContain('You made it to station two.');
  await page.getByTestId('station-continue').click();

  await page.reload();
  await expect(available).toHaveAccessibleName('Available: 20,000');
  await expect(page.getByTestId(/^entry-pt_/)).toHaveCount(2);
  await expect(moment).toHaveCount(0);
  expect((await asked()).filter((request) => request.includes('station'))).toHaveLength(2);
});

test('a station that is reached behind the lock has its moment once the member is back', async ({
  page,
  service,
  friends,
}) => {
  await page.clock.install();
  const { me, asked } = await friends('en', { quickSignIn: true });
  await simulate(page, { biometrics: {} });
  await page.goto('/points');
  await expect(page.getByTestId('points-today-card')).toBeVisible();

  const refusal = { result: { success: false, error: 'user_cancel' } };
  await simulate(page, { biometrics: refusal, phase: 'background' });
  await service.control('/points', { memberId: me.memberId, award: 10_000 });
  await page.clock.fastForward('05:00');
  const read = page.waitForResponse(/points$/);
  await simulate(page, { phase: 'active' });
  await read;
  await expect(page).toHaveURL('/login');
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await page.getByTestId('j5-points-chip').click();
  await text(page.getByTestId('station-moment')).toContain('You made it to station one.');
  expect((await asked()).filter((request) => request.includes('station'))).toHaveLength(1);

  // The page shows the award as well: of the dots only the conversation's is left.
  await page.getByTestId('station-continue').click();
  const dots = { method: 'GET', path: '/notifications/dots' };
  const left = async () => (await service.control(`/as/${me.memberId}`, dots)).body.paths;
  await expect.poll(left).toMatchObject([{ tab: 'home' }]);
});

test('a way to earn leads back to the game that lies open beneath', async ({ page, service, friends }) => {
  const { me } = await friends('en');
  await page.goto('/games/this-or-that');
  await page.getByTestId('j8-tot-tea').click();
  // It is told of only once the live connection stands.
  await expect(async () => {
    await service.control('/points', { memberId: me.memberId, award: 10 });
    await page.getByTestId('notice-banner').click({ timeout: 2_000 });
  }).toPass();
  await page.getByTestId('entry-ok').click();
  await page.getByTestId('earn-game').click();
  await expect(page.getByTestId('j8-tot-sea')).toBeVisible();
  await expect(page.getByTestId('rewards')).toHaveCount(0);
});

test('no reply is suggested any more once the other one has left', async ({ page, friends }) => {
  const { threadId, leave } = await friends('en');
  let thread: object | undefined = { id: threadId, name: 'Omid' };
  await page.route('**/v1/points/today', (route) =>
    route.fulfill({
      json: { items: [{ slot: 'a', feature: 'message_sent', done: false, points: 20, thread }] },
    }),
  );
  await page.goto('/points/today');
  await expect(page.getByTestId('three-a')).toContainText('Omid');
  thread = undefined;
  await leave();
  await expect(page.getByTestId('three-a')).not.toContainText('Omid');
});

const WRITTEN = {
  en: {
    row: 'Points balance updated, A previous award was reversed · Jan 4, −500, Lifetime −500 · available −120',
    rest: 'Still to settle380 · from future points',
    date: 'Jan 4, 2027',
  },
  fa: {
    row: 'امتیازهات به‌روز شد، یه امتیاز قبلی برگشت داده شد · ۱۴۰۵/۱۰/۱۴، −۵۰۰، کل −۵۰۰ · قابل استفاده −۱۲۰',
    rest: 'هنوز مونده۳۸۰ · از امتیازهای بعدی',
    date: '۱۴۰۵/۱۰/۱۴',
  },
};
for (const lang of ['en', 'fa'] as const) {
  test(`an award taken back is explained in ${lang}, from its notice`, async ({ page, service, friends }) => {
    await service.control('/clock', { at: new Date(MORNING).toISOString() });
    const { me } = await friends(lang);
    const change = (what: object) => service.control('/points', { memberId: me.memberId, ...what });
    await change({ award: 500 });
    await change({ expire: 380 });
    await change({ reverseAward: true });
    await page.goto('/notifications');
    await page.getByTestId('notif-row-0').click();

    const sheet = page.getByTestId('entry-sheet');
    await expect(sheet).toBeVisible();
    await text(sheet).toContain(WRITTEN[lang].rest);
    await text(sheet).toContain(WRITTEN[lang].date);
    await page.getByTestId('entry-ok').click();
    await expect(sheet).toHaveCount(0);
    await name(page.getByTestId(/^entry-pt_/).first()).toBe(WRITTEN[lang].row);
  });
}

test('points earned while a further page of the history loads don’t call it off', async ({
  page,
  service,
  friends,
}) => {
  const { me } = await friends('en');
  await service.control('/points', { memberId: me.memberId, pastDays: 45 });
  await page.goto('/points/history');
  const rows = page.getByTestId(/^entry-pt_/);
  await expect(rows.first()).toBeVisible();
  await service.control('/faults', { path: '/points/history', query: 'cursor', delayMs: 1_500 });
  const more = page.getByTestId('list-more');
  await more.scrollIntoViewIfNeeded();
  await more.click();
  await service.control('/points', { memberId: me.memberId, award: 40 });
  await page.mouse.move(195, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 2_000);
    await expect(page.getByTestId('entry-pt_past_45')).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(more).toHaveCount(0);
});

test('a sent message costs one read; the screens beneath catch up in front', async ({
  page,
  service,
  friends,
}) => {
  const { me, threadId, asked } = await friends('en');
  await service.control('/points', { memberId: me.memberId, pastDays: 4 });
  await page.goto('/points');
  await page.getByTestId('points-all-history').click();
  await page.getByTestId('points-tell').click();
  await expect(page.getByTestId('points-history')).toBeHidden();

  const before = (await asked()).length;
  const since = async () => (await asked()).slice(before);
  await service.control(`/as/${me.memberId}`, {
    method: 'POST',
    path: `/chat/threads/${threadId}/messages`,
    body: { body: 'On my way', clientId: 'c1' },
  });
  await expect.poll(since).toEqual(['GET /points']);
  await page.goBack();
  await text(
    page
      .getByTestId('points-history')
      .getByTestId(/^entry-pt_/)
      .first(),
  ).toContain('+120');
  expect(await since()).toEqual(['GET /points', 'GET /points/history']);
});

test('switched off, points are nowhere', async ({ page, service, friends }) => {
  const { me, asked } = await friends('en');
  await service.control('/points', { memberId: me.memberId, enabled: false });
  await page.goto('/points');
  await expect(page.getByTestId('points-paused')).toContainText('Points are paused for now.');
  expect(await asked()).not.toContain('GET /points/history');
  await page.goto('/home');
  await expect(page.getByText('Omid').first()).toBeVisible();
  await expect(page.getByTestId('j5-points-chip')).toHaveCount(0);
});
