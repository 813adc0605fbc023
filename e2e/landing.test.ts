import { expect, simulate, test } from './fixtures';

test('a first start asks for the language, the next one welcomes', async ({ page, phone }) => {
  await page.goto('/');
  await expect(page).toHaveURL('/language');
  await phone({});
  await page.goto('/');
  await expect(page).toHaveURL('/welcome');
});

test('a member whose sign-in has lapsed is led to a new one', async ({ page, phone, account, service }) => {
  const member = await account();
  const remembered = { firstName: 'سارا', maskedPhone: '•••• ۴۳۲۱' };
  await phone({
    account: member,
    stored: { 'quorel.device/account.remembered': `s:${JSON.stringify(remembered)}` },
  });
  await service.control('/tokens', { memberId: member.memberId, action: 'revoke' });
  await page.goto('/');
  await expect(page).toHaveURL('/login');
});

for (const [state, wish, path] of [
  ['a member', {}, '/home'],
  ['an unfinished registration', { step: 'basics' }, '/signup/resume'],
  ['a restored account', { restored: true }, '/settings/restore'],
  ['a suspended account', { suspended: true }, '/suspended'],
] as const) {
  test(`${state} lands on ${path}`, async ({ page, phone, account }) => {
    await phone({ account: await account(wish) });
    await page.goto('/');
    await expect(page).toHaveURL(path);
  });
}

test('without a connection a known member gets in, and anyone else as soon as it is back', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account(), stored: { 'quorel.account/me.onboarded': 'b:true' } });
  await page.route('**/v1/**', (request) => request.abort());
  await page.goto('/');
  await expect(page).toHaveURL('/home');

  await page.evaluate(() => localStorage.removeItem('quorel.account/me.onboarded'));
  await simulate(page, { network: { isConnected: false } });
  await page.goto('/');
  await expect(page.getByTestId('network-error')).toBeVisible();
  await page.unroute('**/v1/**');
  await simulate(page, { network: { isConnected: true } });
  await expect(page).toHaveURL('/home');
});

test('a refusal can be tried again, a fault of the service is told to support', async ({
  page,
  phone,
  account,
  service,
}) => {
  await phone({ account: await account() });
  const refuse = (answer: object) => service.control('/faults', { path: '/profile/me', ...answer });

  await refuse({ status: 403, code: 'forbidden' });
  await page.goto('/');
  await page.getByTestId('network-retry').click();
  await expect(page).toHaveURL('/home');

  await refuse({ status: 500, body: { code: 'internal', ref: 'QRL 7K' } });
  await page.goto('/');
  await page.getByTestId('gate-error-support').click();
  await expect(page).toHaveURL('/help?ref=QRL%207K');
  await page.goBack();
  await expect(page).toHaveURL('/home');
});

test('a path without a screen leads to where the member belongs', async ({ page, phone, account }) => {
  await phone({ account: await account() });
  for (const path of [
    '/nowhere/at/all',
    '/person',
    '/otp',
    '/_sitemap',
    '/system/preview?gate=update',
    '/dev/push',
  ]) {
    await page.goto(path);
    await expect(page).toHaveURL('/home');
  }
});

test('a member’s screen that is opened with a dead sign-in leads to the way in', async ({ page, phone }) => {
  await phone({ stored: { 'quorel.secret/quorel.refreshToken': 'spent.token' } });
  await page.goto('/profile/edit');
  await expect(page).toHaveURL('/welcome');
});

test('on a line that swallows everything a known member waits once', async ({ page, phone, account }) => {
  await page.clock.install();
  await phone({ account: await account(), stored: { 'quorel.account/me.onboarded': 'b:true' } });
  await page.route('**/v1/**', () => {});
  const renewal = page.waitForRequest('**/auth/refresh');
  await page.goto('/');
  await renewal;
  await page.clock.fastForward(15_000);
  await expect(page).toHaveURL('/home');
});

test('a link to a tab closes what lies over the tabs', async ({ page, phone, account }) => {
  await phone({ account: await account() });
  await page.goto('/');
  await expect(page).toHaveURL('/home');
  await simulate(page, { link: 'quorel://help' });
  await expect(page).toHaveURL('/help');
  await simulate(page, { link: 'quorel://discover' });
  await expect(page).toHaveURL('/discover');
  await expect(page.getByTestId('tab-home')).toHaveCount(1);
});
