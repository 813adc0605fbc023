import type { Page } from '@playwright/test';

import { drag, expect, simulate, test } from './fixtures';

const DAY_MS = 86_400_000;

test.afterEach(({ service }) => service.control('/clock', { at: null }));

const period = (page: Page) => page.getByTestId('board-period');

test('a member joins, pages through the weeks and reports a nickname', async ({
  page,
  phone,
  account,
  service,
}) => {
  // A Tuesday: the day that passes below begins no new week.
  await service.control('/clock', { at: '2026-06-09T12:00:00Z' });
  const me = await account({ verified: true });
  const { memberId } = me;
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  await expect(page.getByTestId('podium')).toBeVisible();
  await page.getByTestId('board-join').click();

  // Thought better of while the board is read once more: nobody is joined.
  await service.control('/faults', { path: '/leaderboard', delayMs: 2_000 });
  const read = page.waitForResponse('**/v1/leaderboard?*');
  await page.getByTestId('board-join-send').click();
  await page.getByTestId('board-join-later').click();
  await read;
  await page.getByTestId('board-join').click();

  // The suggestion is taken: another one is joined with, and shown.
  const suggested = await page.getByTestId('nickname').inputValue();
  expect(await service.control('/arrivals?path=/leaderboard/membership')).toEqual([]);
  await service.control('/faults', {
    path: '/leaderboard/membership',
    method: 'POST',
    status: 409,
    code: 'NICKNAME_TAKEN',
  });
  await page.getByTestId('board-join-send').click();
  await expect(page.getByTestId('board-me')).toContainText('· you');
  await expect(page.getByTestId('board-me')).not.toContainText(suggested);

  // Today's points stand on the board once the day has locked in.
  await service.control('/points', { memberId, pastDays: 60 });
  await service.control('/clock', { advanceMs: DAY_MS });
  await page.getByRole('tab', { name: 'Monthly' }).click();
  await expect(page.getByTestId('board').getByText('· you')).toBeVisible();

  await page.getByRole('tab', { name: 'Weekly' }).click();
  await expect(period(page)).toContainText('–');
  const latest = (await period(page).textContent()) ?? '';
  await page.getByTestId('board-prev').click();
  await expect(period(page)).not.toHaveText(latest);
  await expect(page.getByText('Final')).toBeVisible();
  const before = (await period(page).textContent()) ?? '';
  const podium = (await page.getByTestId('podium').boundingBox())!;
  const middle = { x: podium.x + podium.width / 2, y: podium.y + 60 };
  // Thought better of, and flicked back to where it began.
  await page.mouse.move(middle.x, middle.y);
  await page.mouse.down();
  for (const dx of [30, 60, 90, 90, 70, 50, 30, 5]) {
    await page.mouse.move(middle.x + dx, middle.y);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await expect(page.getByTestId('board-release')).toContainText(/\D4%/);
  await page.mouse.up();
  await expect(period(page)).toHaveText(before);
  await drag(page, middle, 200);
  await expect(period(page)).not.toHaveText(before);
  await drag(page, middle, -200);
  await expect(period(page)).toHaveText(before);

  const row = page.getByTestId('board-row').nth(1);
  const nickname = (await row.getAttribute('aria-label'))?.split(', ')[1] ?? '';
  await row.click({ delay: 800 });
  await expect(page.getByTestId('lb-report-send')).toBeDisabled();
  await page.getByTestId('lb-report-contact').click();
  await page.getByTestId('lb-report-send').click();
  await expect(row).toContainText('Hidden participant');
  await expect(page.getByTestId('board')).not.toContainText(nickname);
});

test('whoever has paged back to the latest week finds the new one when it begins', async ({
  page,
  phone,
  account,
  service,
}) => {
  await phone({ lang: 'en', account: await account({ verified: true }) });
  await page.goto('/points');
  await page.getByTestId('points-leaderboard').click();
  await expect(period(page)).toContainText('–');
  await expect(page.getByTestId('board-next')).toBeDisabled();
  const latest = (await period(page).textContent()) ?? '';
  await page.getByTestId('board-prev').click();
  await expect(period(page)).not.toHaveText(latest);
  await page.getByTestId('board-next').click();
  await expect(period(page)).toHaveText(latest);

  // Back to the page that lies beneath, not on to a second one.
  await page.getByTestId('board-strip').click();
  await service.control('/clock', { advanceMs: 7 * DAY_MS });
  await page.clock.install();
  await page.clock.fastForward(7 * DAY_MS);
  await page.getByTestId('points-leaderboard').click();
  await expect(period(page)).not.toHaveText(latest);
  await expect(page.getByTestId('board-next')).toBeDisabled();
});

test('a tab changed while its page is on its way, a week that is gone, and no connection', async ({
  page,
  context,
  phone,
  account,
  service,
}) => {
  await phone({ lang: 'en', account: await account({ verified: true }) });
  await page.goto('/leaderboard');
  await expect(period(page)).toContainText('–');
  const week = (await period(page).textContent()) ?? '';

  // The week's page stands in for the month's, but its arrows and a drag lead nowhere.
  await service.control('/faults', { path: '/leaderboard', query: 'period=month', delayMs: 3_000 });
  await page.getByRole('tab', { name: 'Monthly' }).click();
  await expect(period(page)).toHaveText(week);
  await expect(page.getByTestId('board-prev')).toBeDisabled();
  const board = (await page.getByTestId('board').boundingBox())!;
  await drag(page, { x: board.x + board.width / 2, y: board.y + 60 }, 200);
  await expect(period(page)).toContainText('14');
  const month = (await period(page).textContent()) ?? '';

  // Kept for a year: a period that has gone meanwhile leads back to the latest.
  await service.control('/faults', {
    path: '/leaderboard',
    query: 'key=',
    status: 404,
    code: 'PERIOD_NOT_FOUND',
  });
  await page.getByTestId('board-prev').click();
  await expect(period(page)).toHaveText(month);
  await expect(page.getByTestId('board-prev')).toBeEnabled();

  await context.setOffline(true);
  await page.getByTestId('board-prev').click();
  await expect(page.getByTestId('network-error')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByTestId('podium')).toBeVisible();
  await expect(period(page)).not.toHaveText(month);
});

test('a question that comes after the member has gone on waits on its own screen', async ({
  page,
  phone,
  account,
}) => {
  await phone({ lang: 'en', account: await account({ verified: true }) });
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  let late = false;
  await page.route('**/v1/leaderboard?*', async (route) => {
    const response = await route.fetch();
    const json = { ...(await response.json()), verified: false };
    if (late) await held;
    await route.fulfill({ response, json });
  });
  await page.goto('/');
  await expect(page).toHaveURL('/home');
  await simulate(page, { link: 'quorel://leaderboard' });
  await page.getByTestId('board-join').click();
  await expect(page.getByTestId('nickname')).toBeVisible();
  late = true;
  const asked = page.waitForRequest('**/v1/leaderboard?*');
  await page.getByTestId('board-join-send').click();
  await asked;
  await simulate(page, { link: 'quorel://points/faq' });
  await expect(page.getByTestId('points-faq')).toBeVisible();
  const answered = page.waitForResponse('**/v1/leaderboard?*');
  answer();
  await answered;
  const question = page.getByTestId('lb-join');
  await expect(question).toBeAttached();
  await expect(question).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(question).toBeVisible();
});

test('a nickname is changed and given up, also when the answers are lost', async ({
  page,
  phone,
  account,
  service,
}) => {
  const [me, other] = [await account({ verified: true }), await account({ verified: true })];
  const membership = { method: 'POST', path: '/leaderboard/membership' };
  await service.control(`/as/${me.memberId}`, { ...membership, body: { nickname: 'RainCloud' } });
  await service.control(`/as/${other.memberId}`, { ...membership, body: { nickname: 'SnowCloud' } });
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  await expect(page.getByTestId('board-me')).toContainText('RainCloud');
  await page.getByTestId('board-settings').click();

  const field = page.getByTestId('nickname');
  await expect(field).toHaveValue('RainCloud');
  for (const refused of ['Snow Cloud', '\u202eduolC', 'ab']) {
    await field.fill(refused);
    await page.getByTestId('board-save').click();
    await expect(page.getByRole('alert')).toContainText('can’t be used');
  }
  await page.reload();
  await expect(field).toHaveValue('ab');
  await field.fill('sixteenletterslo');
  await field.press('Home');
  await field.press('X');
  await expect(field).toHaveValue('sixteenletterslo');
  await service.control('/faults', { path: '/leaderboard/membership', method: 'PATCH', failure: 'lost' });
  await field.fill('Sun Cloud');
  await page.getByTestId('board-save').click();
  await expect(page.getByTestId('board-me')).toContainText('SunCloud');

  await page.getByTestId('board-settings').click();
  await page.getByTestId('board-leave').click();
  await page.getByTestId('board-stay').click();
  await expect(page.getByTestId('lb-leave')).toBeHidden();
  await page.getByTestId('board-leave').click();
  await page.getByTestId('board-leave-go').click();
  await expect(page.getByTestId('board-join')).toBeVisible();
});

test('a board read before the verification holds nobody up, and a report hides the nickname on both', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  // The first touch of a day has the board read again.
  await service.control(`/as/${me.memberId}`, { method: 'POST', path: '/points/presence', body: {} });
  await phone({ lang: 'en', account: me });
  await page.route('**/leaderboard?*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), verified: false } });
  });
  await page.goto('/leaderboard');
  await expect(page.getByTestId('podium')).toBeVisible();
  await page.unroute('**/leaderboard?*');
  await page.getByTestId('board-join').click();
  await page.getByTestId('board-join-send').click();
  await expect(page.getByTestId('board-me')).toContainText('· you');

  const rows = page.getByTestId('board-row');
  const nicknames = () =>
    rows.evaluateAll((all) => all.map((row) => row.getAttribute('aria-label')?.split(', ')[1] ?? ''));
  const weekly = await nicknames();
  await page.getByRole('tab', { name: 'Monthly' }).click();
  await expect(period(page)).toContainText('14');
  const monthly = await nicknames();
  await page.getByRole('tab', { name: 'Weekly' }).click();
  await expect(period(page)).not.toContainText('14');
  const nickname = weekly.find((each) => monthly.includes(each)) ?? '';
  await rows.nth(weekly.indexOf(nickname)).click({ delay: 800 });
  await page.getByTestId('lb-report-other').click();
  await page.getByTestId('lb-report-send').click();
  await expect.poll(nicknames).not.toContain(nickname);
  await page.getByRole('tab', { name: 'Monthly' }).click();
  await expect(period(page)).toContainText('14');
  await expect.poll(nicknames).not.toContain(nickname);
});

test('whoever isn’t verified is told so, and paused points have no board', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account();
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  await page.getByTestId('board-join').click();
  await expect(page.getByTestId('j2b-sheet')).toBeVisible();
  await expect(page.getByTestId('nickname')).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/leaderboard');
  await service.control('/points', { memberId: me.memberId, enabled: false });
  await page.reload();
  await expect(page.getByTestId('board-paused')).toBeVisible();
});

test('a podium finish is announced once', async ({ page, phone, account, service }) => {
  // Wednesday noon in Tehran.
  await service.control('/clock', { at: '2027-01-06T08:30:00Z' });
  const me = await account({ verified: true });
  const { memberId } = me;
  await service.control(`/as/${memberId}`, {
    method: 'POST',
    path: '/leaderboard/membership',
    body: { nickname: 'FirstRain' },
  });
  for (let more = 0; more < 20; more++) await service.control('/points', { memberId, pastDays: 4 });
  await service.control('/clock', { advanceMs: 5 * DAY_MS });
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  const sheet = page.getByTestId('lb-achievement');
  await expect(sheet).toContainText(/You finished .first/);
  await expect(sheet.getByTestId('podium')).toContainText('FirstRain');
  await page.getByTestId('lb-achievement-see').click();
  await expect(sheet).toBeHidden();
  await page.getByRole('tab', { name: 'Monthly' }).click();
  await expect(period(page)).toContainText('14');
  await page.reload();
  await expect(page.getByTestId('podium')).toBeVisible();
  await expect(sheet).toBeHidden();
});

test('on a slow line whoever is on the board doesn’t join again, and keeps their nickname', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const membership = { method: 'POST', path: '/leaderboard/membership', body: { nickname: 'OldCloud' } };
  await service.control(`/as/${me.memberId}`, membership);
  await phone({ lang: 'en', account: me });
  await service.control('/faults', { path: '/leaderboard', delayMs: 3_000, times: 2 });
  await page.goto('/leaderboard');
  await page.getByTestId('board-settings').click();
  await page.getByTestId('board-join-send').click();
  await expect(page.getByTestId('board-save')).toBeVisible();
  await expect(page.getByTestId('nickname').last()).toHaveValue('OldCloud');
  await page.goBack();
  await expect(page.getByTestId('podium')).toBeVisible();
});

test('a week that can’t be had leads back to the latest, a limit leaves the one that is read', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  await expect(period(page)).toContainText('–');
  const latest = (await period(page).textContent()) ?? '';
  const failing = { path: '/leaderboard', query: 'key=', times: 99 };
  await service.control('/faults', { ...failing, status: 500, code: 'internal' });
  await page.getByTestId('board-prev').click();
  await expect(page.getByText('Something didn’t work').first()).toBeVisible();
  await expect(period(page)).toHaveText(latest);
  await expect(page.getByTestId('gate-error')).toBeHidden();
  await fetch(`${service.url}/control/faults`, { method: 'DELETE' });

  await page.getByTestId('board-prev').click();
  await expect(period(page)).not.toHaveText(latest);
  const read = (await period(page).textContent()) ?? '';
  let limited = 0;
  page.on('response', (response) => void (response.status() === 429 && limited++));
  await service.control('/faults', { ...failing, status: 429, code: 'rate_limited' });
  await service.control('/points', { memberId: me.memberId, award: 10 });
  await expect.poll(() => limited).toBeGreaterThan(2);
  await expect(page.getByTestId('board-next')).toBeEnabled();
  await expect(period(page)).toHaveText(read);
  await fetch(`${service.url}/control/faults`, { method: 'DELETE' });
});

test('a report names the week in which the nickname was pressed', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const membership = { method: 'POST', path: '/leaderboard/membership', body: { nickname: 'NewCloud' } };
  await service.control(`/as/${me.memberId}`, membership);
  await phone({ lang: 'en', account: me });
  const answered = page.waitForResponse('**/v1/leaderboard?*');
  await page.goto('/leaderboard');
  const { key } = (await (await answered).json()).period;
  const latest = (await period(page).textContent()) ?? '';
  let arrive = () => {};
  const held = new Promise<void>((resolve) => (arrive = resolve));
  await page.route('**/leaderboard?*key=*', (route) => held.then(() => route.continue()));
  await page.getByTestId('board-prev').click();
  // Another journey may have had the first nickname hidden.
  await page
    .getByTestId('board-row')
    .filter({ hasNotText: 'Hidden participant' })
    .first()
    .click({ delay: 800 });
  await page.getByTestId('lb-report-other').click();
  arrive();
  await expect(period(page)).not.toHaveText(latest);
  const sent = page.waitForRequest('**/v1/leaderboard/reports');
  await page.getByTestId('lb-report-send').click();
  expect((await sent).postDataJSON()).toMatchObject({ periodKey: key });
});

test('while points are paused the board can still be left', async ({ page, phone, account, service }) => {
  const me = await account({ verified: true });
  const membership = { method: 'POST', path: '/leaderboard/membership', body: { nickname: 'LastCloud' } };
  await service.control(`/as/${me.memberId}`, membership);
  await service.control('/points', { memberId: me.memberId, enabled: false });
  await phone({ lang: 'en', account: me });
  await page.goto('/leaderboard');
  await expect(page.getByTestId('board-paused')).toBeVisible();
  await page.getByTestId('board-settings').click();
  await page.getByTestId('board-leave').click();
  await page.getByTestId('board-leave-go').click();
  await expect(page.getByTestId('board-paused')).toBeVisible();
  await expect(page.getByTestId('board-settings')).toBeHidden();
});
