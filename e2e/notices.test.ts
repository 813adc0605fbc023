import type { Page } from '@playwright/test';

import type { createClient } from '../service/client';
import { drag, expect, simulate, test, type Account } from './fixtures';

const ALLOWED = { permissions: { notifications: { status: 'granted' } } };

const read = async (service: ReturnType<typeof createClient>, { memberId }: Account, path: string) =>
  (await service.control(`/as/${memberId}`, { method: 'GET', path })).body;

const shade = (page: Page) => page.evaluate(() => globalThis.quorelSim?.shade ?? []);
/** For this run of the app only. */
const now = (page: Page, answers: object) =>
  page.evaluate((given) => void Object.assign(globalThis.quorelSim ?? {}, given), answers);

async function swipe(page: Page, testID: string, dx: number) {
  const box = (await page.getByTestId(testID).boundingBox())!;
  await drag(page, { x: dx > 0 ? 60 : 240 - dx / 4, y: box.y + 24 }, dx);
}

test('a message finds the app open, away and ended, and is told once each time', async ({
  page,
  phone,
  account,
  service,
}) => {
  const ana = await account({ verified: true, locale: 'en' });
  const ben = await account({ verified: true, firstName: 'Ben', gender: 'man' });
  const { threadId } = await service.control('/threads', { members: [ana.memberId, ben.memberId] });
  const write = (body: string) =>
    service.api('POST', `/chat/threads/${threadId}/messages`, { body, clientId: body }, ben.accessToken);
  const pushes = () => service.control(`/pushes/${ana.memberId}`);
  const banner = page.getByTestId('notice-banner');

  await phone({
    lang: 'en',
    account: ana,
    stored: { 'quorel.device/perm.once.notifications.home': 'b:false' },
  });
  await simulate(page, { permissions: { notifications: { status: 'undetermined' } } });
  await page.goto('/home');
  await page.getByTestId('perm-continue').click();
  await expect.poll(async () => (await pushes()).tokens).toHaveLength(1);

  await write('Hello');
  await expect(banner).toContainText('opened the conversation');
  await expect(page.getByTestId(`j5-row-${threadId}-dot`)).toBeVisible();
  await banner.click();
  await expect(page).toHaveURL(`/chat/${threadId}`);
  await write('Still there?');
  await expect(page.getByTestId('j5-thread').getByText('Still there?')).toBeVisible();
  await expect(banner).toBeHidden();

  await now(page, { phase: 'background' });
  await write('Away?');
  await expect.poll(() => shade(page)).toMatchObject([{ title: 'Ben sent you a message', body: '' }]);
  expect((await pushes()).sent).toHaveLength(3);
  await now(page, { pushTap: (await shade(page))[0], phase: 'active' });
  await expect(page.getByTestId('j5-thread').getByText('Away?')).toBeVisible();

  // A screen that is open already doesn't open once more.
  await page.getByTestId('j5-peer').click();
  await expect(page).toHaveURL(/\/person\//);
  await write('Over here');
  await banner.click();
  await expect(page.getByTestId('j5-thread').getByText('Over here')).toBeVisible();
  await page.getByTestId('j5-back').click();
  await expect(page).toHaveURL('/home');
  for (const [notificationId, screenId, path] of [
    ['n1', 'APP-GAMES-GAMES-HUB', '/games'],
    ['n2', 'APP-NOTIF-LIST', '/notifications?open=n2'],
    ['n3', 'APP-NOTIF-LIST', '/notifications?open=n3'],
    ['n4', 'APP-GAMES-GAMES-HUB', '/games'],
  ]) {
    const data = { notificationId, destination: { screenId } };
    await now(page, { pushTap: { id: notificationId, data } });
    await expect(page).toHaveURL(path);
  }
  await page.getByTestId('j8-hub').getByTestId('back').click();
  await expect(page).toHaveURL('/home');
  await expect(page.getByTestId(`j5-row-${threadId}-dot`)).toBeHidden();

  // Ended, and locked when it starts again.
  await page.evaluate(() =>
    localStorage.setItem('quorel.device/prefs.v1', 's:{"lang":"en","quickSignIn":true}'),
  );
  await page.goto('/control/members');
  await write('Good night');
  const refused = { biometrics: { result: { success: false, error: 'user_cancel' } } };
  await simulate(page, { ...ALLOWED, ...refused, pushTap: (await pushes()).sent.at(-1) });
  await page.goto('/');
  await expect(page).toHaveURL('/login?quick=1');
  await now(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page.getByTestId('j5-thread').getByText('Good night')).toBeVisible();

  await now(page, { phase: 'background' });
  await write('Answer me');
  await service.control('/notices', { memberId: ana.memberId, kind: 'support_reply' });
  await expect.poll(() => shade(page)).toHaveLength(2);
  await now(page, { phase: 'active' });
  await page.getByTestId('j5-flag').click();

  // The open sheet stays with its own screen.
  await now(page, { pushTap: { id: 'other', data: { link: '/safety' } } });
  await expect(page).toHaveURL('/safety');
  await expect(page.getByTestId('j5-flag-block')).toBeHidden();
  await page.getByTestId('back').click();
  await page.getByTestId('j5-flag-block').click();
  await page.getByTestId('block-confirm').click();
  await expect.poll(() => shade(page)).toMatchObject([{ title: 'Support has answered.' }]);
  await page.getByTestId('j5-back').click();
  await expect(page).toHaveURL('/home');

  // A tap that brings the lock up waits for it, also when the first try fails.
  await now(page, { ...refused, phase: 'background' });
  await page.clock.setSystemTime(Date.now() + 360_000);
  await now(page, { pushTap: { id: 'late', data: { link: '/safety' } }, phase: 'active' });
  await expect(page).toHaveURL('/login');
  await now(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page).toHaveURL('/safety');
});

test('the centre: dots go when their thing has been seen, and rows when they are sent away', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const tell = (kind: string, more = {}) =>
    service.control('/notices', { memberId: me.memberId, kind, ...more });
  const dots = async () => (await read(service, me, '/notifications/dots')).paths;
  const { id: kept } = await tell('announcement', { body: 'با چند بازی تازه.' });
  await tell('interest', {
    destination: { screenId: 'APP-DISCOVERY-PROFILE-DETAILS', params: { memberId: 'gone' } },
  });
  await tell('safety_report_reviewed', { body: 'رسیدگی شد.' });
  const { id: warning } = await tell('safety_warning');

  await phone({ account: me });
  await page.clock.install();
  await page.goto('/discover');
  await page.getByTestId('bell').click();
  await expect(page.getByTestId(/^notif-dot-/)).toHaveCount(4);
  await expect(page.getByTestId('notif-row-3')).toContainText('با چند بازی تازه.');

  // The service refuses to resolve it: once a visit is enough.
  const resolve = `/notifications/${warning}/resolve`;
  await service.control('/faults', { path: resolve, status: 500 });
  const readAnew = page
    .waitForResponse(`**${resolve}`)
    .then(() => page.waitForResponse('**/notifications/dots'));
  await page.getByTestId('notif-action-0').click();
  await (await readAnew).finished();
  await page.clock.runFor(3_000);
  await page.getByTestId('back').last().click();
  expect(await dots()).toHaveLength(4);
  await page.getByTestId('notif-row-0').click();
  await expect.poll(dots).toHaveLength(3);
  await page.getByTestId('back').last().click();

  await page.getByTestId('notif-row-1').click();
  await expect(page.getByTestId('review-sheet')).toContainText('رسیدگی شد.');
  await page.getByTestId('review-ok').click();
  await expect(page.getByTestId(/^notif-dot-/)).toHaveCount(2);

  await page.getByTestId('notif-row-2').click();
  await page.getByTestId('unavailable-open-list').click();
  await expect(page).toHaveURL(/notifications\?flash=/);
  await expect(page.getByTestId('notifications')).toHaveCount(1);
  await expect(page.getByTestId('notif-dot-2')).toBeVisible();

  await service.control('/faults', { path: `/notifications/${kept}`, method: 'DELETE', status: 500 });
  await page.getByTestId('notif-row-3').hover();
  await swipe(page, 'notif-row-3', 230);
  await expect(page.getByRole('alert')).toBeVisible();
  await swipe(page, 'notif-row-2', 120);
  await page.getByTestId('notif-dismiss-2').click();
  await expect(page.getByTestId(/^notif-row-/)).toHaveCount(3);
  await expect.poll(dots).toMatchObject([{ id: kept }]);

  await page.goto(`/notifications?open=${kept}`);
  await expect.poll(dots).toEqual([]);
  await expect(page.getByTestId(/^notif-dot-/)).toHaveCount(0);
});

test('a notice about the voice takes nothing away that is being written beside it', async ({
  page,
  phone,
  account,
  service,
}) => {
  const ana = await account({ filled: true, verified: true, locale: 'en' });
  await phone({ lang: 'en', account: ana });
  await page.goto('/profile/edit');
  await page.getByTestId('edit-prompt-perfect_friday').click();
  await page.getByTestId('prompt-perfect_friday').click();
  await page.getByTestId('prompt-input').fill('A long breakfast, and then');
  await service.control('/notices', { memberId: ana.memberId, kind: 'voice_intro_rejected' });
  await page.getByTestId('notice-banner').click();
  await expect(page).toHaveURL('/profile/edit?focus=voice');
  await page.getByTestId('back').last().click();
  await expect(page.getByTestId('prompt-input')).toHaveValue('A long breakfast, and then');
});

test('the settings lead from a phone that blocks notifications to a switch that holds', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ locale: 'en' });
  await phone({ lang: 'en', account: me });
  await simulate(page, { permissions: { notifications: { status: 'denied', canAskAgain: false } } });
  await page.goto('/settings/notifications');
  await expect(page.getByTestId('notif-os-off')).toBeVisible();
  await expect(page.getByRole('switch', { checked: false, disabled: true })).toHaveCount(2);

  await page.getByTestId('notif-open-settings').click();
  await now(page, { phase: 'background', permissions: { notifications: { status: 'denied' } } });
  await now(page, { phase: 'active' });
  await page.getByTestId('notif-turn-on').click();
  await page.getByTestId('perm-continue').click();
  await expect(page.getByTestId('notif-turn-on')).toBeHidden();

  await page.getByTestId('notif-birthday').click();
  await expect.poll(() => read(service, me, '/settings/notifications')).toMatchObject({ birthday: false });
  for (const kind of ['birthday', 'focus_reset'])
    await service.control('/notices', { memberId: me.memberId, kind });
  await expect(page.getByTestId('notice-banner')).toContainText('Choose this week’s focus.');
});
