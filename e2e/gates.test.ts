import { expect, simulate, test } from './fixtures';

test('maintenance covers the app and lifts by itself, at the start as well', async ({
  page,
  phone,
  account,
  service,
}) => {
  const gate = page.getByTestId('gate-maintenance');
  await page.clock.install();
  await phone({ account: await account() });
  await page.goto('/');
  await expect(page).toHaveURL('/home');

  await service.control('/system', { maintenance: { until: '2030-01-01T12:30:00Z' } });
  await simulate(page, { phase: 'background' });
  await simulate(page, { phase: 'active' });
  await expect(gate).toContainText('۴ عصر');
  await service.control('/system', { maintenance: { until: '2020-01-01T12:30:00Z' } });
  await page.clock.fastForward(31_000);
  await expect(gate).toContainText('زود');
  await page.getByTestId('tab-profile').press('Enter');
  await expect(page).toHaveURL('/home');

  await page.goto('/');
  await expect(gate).toBeVisible();
  await service.control('/system', { maintenance: null });
  await page.clock.fastForward(31_000);
  await expect(gate).toBeHidden();
  await expect(page).toHaveURL('/home');

  await service.control('/system', { maintenance: { until: '2030-01-01T12:30:00Z' } });
  await page.goto('/discover');
  await expect(gate).toBeVisible();
  await service.control('/system', { maintenance: null });
  await page.clock.fastForward(31_000);
  await expect(page.getByTestId('feed')).toBeVisible();
});

test('what was pressed as maintenance began is not told of once it is over', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install();
  await phone({ account: await account() });
  await page.goto('/settings/pause');
  await page.route('**/account/pause', async (route) => {
    await service.control('/system', { maintenance: { until: '2030-01-01T12:30:00Z' } });
    await route.continue();
  });
  await page.getByTestId('pause-switch').click();
  await expect(page.getByTestId('gate-maintenance')).toContainText('۴ عصر');
  await service.control('/system', { maintenance: null });
  await page.clock.fastForward(31_000);
  await expect(page.getByTestId('gate-maintenance')).toBeHidden();
  await page.waitForTimeout(500);
  expect(await page.getByRole('alert').count()).toBe(0);
});

test('an outdated app is sent to its store', async ({ page, phone, account, service }) => {
  await phone({ account: await account() });
  await service.control('/system', { updateRequired: true, storeUrl: 'https://store.example/quorel' });
  await page.goto('/');
  await expect(page.getByTestId('gate-update-action')).toBeVisible();
});

test('a sign-in that the service ended leads to a new one', async ({ page, phone, account, service }) => {
  const member = await account();
  await phone({ account: member });
  await page.goto('/');
  await expect(page).toHaveURL('/home');

  await service.control('/tokens', { memberId: member.memberId, action: 'revoke' });
  await page.getByTestId('gate-session-action').click();
  await expect(page).toHaveURL('/login');
  await page.goBack();
  await expect(page).not.toHaveURL(/discover|home/);
});

test('a screen that fails can be tried again or told to support', async ({ page, phone, account }) => {
  const dots = '**/v1/notifications/dots';
  const fail = () => page.route(dots, (route) => route.fulfill({ json: { paths: 5 } }));
  await phone({ account: await account() });
  await fail();
  await page.goto('/');
  await expect(page.getByTestId('gate-error')).toBeVisible();
  await page.unroute(dots);
  await page.getByTestId('gate-error-retry').click();
  await expect(page.getByTestId('tab-home')).toBeVisible();

  // It goes on failing.
  await fail();
  await page.goto('/');
  await page.getByTestId('gate-error-support').click();
  await expect(page).toHaveURL('/help');
  await page.getByTestId('help-new').click();
  await expect(page.getByTestId('new-ticket')).toBeVisible();
  await expect(page.getByTestId('gate-error')).toBeHidden();
});

test('a gate that a request insists on and the status denies does not flicker', async ({
  page,
  phone,
  account,
}) => {
  let asked = 0;
  await phone({ account: await account() });
  await page.route('**/v1/chat/unread', (route) => {
    asked++;
    return route.fulfill({ status: 503, json: { code: 'maintenance', retryable: false } });
  });
  await page.goto('/');
  await expect.poll(() => asked, { timeout: 20_000 }).toBeGreaterThan(3);
  await expect(page.getByTestId('gate-maintenance')).toBeVisible();
  expect(asked).toBeLessThan(9);
});
