import type { Page } from '@playwright/test';
import sharp from 'sharp';

import { en } from '../src/i18n/catalogue';

import { expect, simulate, test as base, type Account } from './fixtures';

const test = base.extend<{ signIn: (account: Account) => Promise<void> }>({
  signIn: ({ page, service }, provide) =>
    provide(async ({ phone }) => {
      await page.getByTestId('welcome-phone').click();
      await page.getByTestId('signup-phone-field').fill(phone);
      await page.getByTestId('signup-phone-continue').click();
      await expect(page.getByTestId('otp-code')).toBeFocused();
      await page.keyboard.insertText((await service.control(`/codes/${phone}`)).code);
    }),
});

const press = (page: Page, id: string) => page.getByTestId(id).click();

/** Without loading the page anew: what is in memory stays. */
const follow = (page: Page, link: string) =>
  page.evaluate((link) => void Object.assign(globalThis, { quorelSim: { link } }), link);
const openSettings = (page: Page) => follow(page, 'quorel://settings');

async function logOut(page: Page) {
  await openSettings(page);
  await press(page, 'settings-logout');
  await press(page, 'logout-confirm');
  await expect(page).toHaveURL('/welcome', { timeout: 10_000 });
}

const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>);
const keptFiles = (page: Page) =>
  page.evaluate(async () => (await (await caches.open('quorel.kept')).keys()).length);

test('log out without a network, amid an upload and with unsent words; the next member finds nothing', async ({
  page,
  phone,
  account,
  service,
  signIn,
}) => {
  const sara = await account({ verified: true, firstName: 'Sara' });
  const omid = await account({ verified: true, firstName: 'Omidvar', gender: 'man' });
  const mina = await account({ verified: true, firstName: 'Mina' });
  const members = [sara.memberId, omid.memberId];
  const { threadId } = await service.control('/threads', { members, messages: ['Between us'] });
  const path = `/chat/threads/${threadId}/messages`;
  const own = { appearance: 'dark', sound: false };
  await phone({ account: sara, lang: 'en', prefs: own });
  await simulate(page, { biometrics: {} });
  await page.goto('/');
  await expect(page).toHaveURL('/home');
  await openSettings(page);
  await press(page, 'settings-quick');
  await press(page, 'quick-switch');
  await expect(page.getByTestId('quick-switch')).toBeChecked();
  await follow(page, 'quorel://home');
  await press(page, `j5-row-${threadId}`);

  await service.control('/faults', { path: `${path}/image`, failure: 'stall' });
  const create = { width: 400, height: 300, channels: 3, background: 'teal' } as const;
  const buffer = await sharp({ create }).jpeg().toBuffer();
  await press(page, 'j5-attach');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'j5-attach-gallery');
  await (await chooser).setFiles({ name: 'sea.jpg', mimeType: 'image/jpeg', buffer });
  const upload = page.waitForRequest(`**${path}/image`);
  await press(page, 'j5-preview-send');
  await upload;
  await expect.poll(() => keptFiles(page)).toBe(1);

  await page.context().setOffline(true);
  await page.getByTestId('j5-input').fill('Never sent');
  await press(page, 'j5-send');
  await page.getByTestId('j5-input').fill('Never finished');
  for (const words of ['Never sent', 'Never finished'])
    await expect.poll(async () => JSON.stringify(await stored(page))).toContain(words);

  await logOut(page);
  const hers = new RegExp(
    `Sara|Omidvar|Between us|Never (sent|finished)|${threadId}|${sara.phone.slice(-7)}`,
  );
  await expect(page.getByTestId('welcome')).toBeVisible();
  await expect.poll(() => page.locator('body').innerHTML()).not.toMatch(hers);
  await expect.poll(() => keptFiles(page)).toBe(0);
  const { 'quorel.device/prefs.v1': prefs, ...rest } = await stored(page);
  expect(JSON.parse(prefs.slice(2))).toMatchObject({
    ...own,
    lang: 'en',
    quickSignIn: true,
    quickSignInFor: sara.memberId,
  });
  expect(Object.keys(rest).filter((key) => /^quorel\.(?!device)/.test(key))).toEqual([]);
  expect(JSON.stringify(rest)).not.toMatch(hers);
  expect(JSON.stringify(rest)).not.toContain(sara.memberId);

  await page.context().setOffline(false);
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  // Whatever the list shows before its answer can only come from memory.
  await service.control('/faults', { path: '/chat/threads', delayMs: 1_000 });
  await signIn(mina);
  await expect(page.getByTestId('tab-home')).toBeVisible();
  expect(await page.locator('body').innerHTML()).not.toMatch(hers);
  await openSettings(page);
  await expect(page.getByRole('button', { name: 'Quick sign-in, Off' })).toBeVisible();
  expect(asked.filter((url) => url.includes(threadId))).toEqual([]);
  expect((await service.control(`/as/${omid.memberId}`, { method: 'GET', path })).body.items).toHaveLength(1);
});

test('a photo that waits in a conversation goes as soon as somebody else is signed in', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account(), stored: { 'quorel.device/account.id': 's:somebody' } });
  await page.route('**/v1/profile/me', (route) => route.abort());
  await page.goto('/settings');
  await page.evaluate(async () => (await caches.open('quorel.kept')).put('/kept/1', new Response('photo')));
  await page.unroute('**/v1/profile/me');
  await page.reload();
  await expect.poll(() => keptFiles(page)).toBe(0);
});

test('what fails after log out is told to nobody', async ({ page, phone, account }) => {
  await phone({ account: await account(), lang: 'en' });
  const pausing = new Promise<() => Promise<void>>((resolve) => {
    void page.route('**/v1/account/pause', (route) => resolve(() => route.abort()));
  });
  await page.goto('/settings');
  await press(page, 'settings-delete');
  await press(page, 'delete-pause');
  const fail = await pausing;
  await press(page, 'settings-logout');
  await press(page, 'logout-confirm');
  await expect(page).toHaveURL('/welcome');

  await Promise.all([page.waitForEvent('requestfailed'), fail()]);
  await press(page, 'welcome-phone');
  await expect(page.getByTestId('signup-phone-field')).toBeFocused();
  expect(await page.locator('body').innerText()).not.toContain(en['j9.network.body']);
});

test('a deletion is refused, then taken once though no answer says so, and called off by signing in', async ({
  page,
  phone,
  account,
  service,
  signIn,
}) => {
  const me = await account();
  await phone({ account: me, lang: 'en' });
  await page.goto('/settings/pause');
  await service.control('/faults', { path: '/account/delete', status: 500 });
  await service.control('/faults', { path: '/account/delete', delayMs: 1_500, failure: 'lost' });
  let requests = 0;
  page.on('request', (request) => (requests += Number(request.url().endsWith('/account/delete'))));

  await press(page, 'pause-delete');
  await press(page, 'delete-confirm');
  await page.getByRole('dialog').getByText(en['common.errorGeneric']).click({ trial: true });
  await page.getByTestId('delete-confirm').dblclick();
  // Nothing may seem to stop it now.
  await page.keyboard.press('Escape');
  await page.getByTestId('delete-cancel').click({ force: true });
  await expect(page.getByTestId('delete-dialog')).toBeVisible();
  await expect(page).toHaveURL('/welcome');
  await expect(page.getByText(/^Your account will be deleted on/).first()).toBeVisible();
  expect(requests).toBe(2);

  await signIn(me);
  await expect(page.getByTestId('restore')).toContainText('Deletion cancelled');
  await press(page, 'restore-continue');
  await expect(page).toHaveURL('/home');
});

test('a service that ends the sign-in with the account asks nobody to log in again', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account();
  await phone({ account: me, lang: 'en' });
  await page.goto('/settings/pause');
  await press(page, 'pause-delete');
  await page.route('**/v1/account/delete', async (route) => {
    const response = await route.fetch();
    await service.control('/tokens', { memberId: me.memberId, action: 'revoke' });
    const refused = page.waitForResponse('**/v1/auth/refresh');
    await page.context().setOffline(true);
    await page.context().setOffline(false);
    await refused;
    await route.fulfill({ response });
  });
  await press(page, 'delete-confirm');
  await expect(page).toHaveURL('/welcome');
  await expect(page.getByText(/^Your account will be deleted on/).first()).toBeVisible();
  await expect(page.getByTestId('gate-session')).toHaveCount(0);
});

test('a report that waits goes at log out, which says that something is unsent', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const { memberId: ben } = await account({ gender: 'man' });
  await phone({ account: me, lang: 'en' });
  await service.control('/faults', { path: `/users/${ben}/report`, method: 'POST', status: 502 });
  await page.goto('/');
  await expect(page).toHaveURL('/home');
  await follow(page, `quorel://report/${ben}`);
  await press(page, 'report-reason-fake');
  await press(page, 'report-send');
  await expect(page.getByTestId('report-kept')).toBeVisible();
  await openSettings(page);
  await press(page, 'settings-logout');
  await expect(page.getByTestId('logout-dialog')).toContainText(en['j7.logout.unsent']);
  await press(page, 'logout-confirm');
  await expect(page).toHaveURL('/welcome');
  expect(await service.control(`/reports?by=${me.memberId}`)).toMatchObject([{ reason: 'fake' }]);
});
