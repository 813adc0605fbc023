import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

const captureBlocked = (page: Page) => expect.poll(() => page.evaluate('quorelSim.captureBlocked'));

test('a priority report survives an outage, and the person is gone until unblocked', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const { memberId: ben } = await account({ gender: 'man', firstName: 'Ben 100% & co' });
  await service.control('/threads', { members: [me.memberId, ben], messages: 2 });
  await service.control(`/as/${ben}`, {
    method: 'PATCH',
    path: '/settings/privacy',
    body: { screenshotProtect: true },
  });
  await phone({ lang: 'en', account: me });
  await page.goto('/safety');

  await page.getByTestId('safety-unsafe').click();
  await expect(page.getByTestId(`unsafe-person-${ben}`)).toBeVisible();
  await captureBlocked(page).toBe(true);
  await simulate(page, { screenshot: 1 });
  await expect(page.getByTestId('shot-notice')).toContainText('No one is notified');

  // The relation can't be read: the name comes from the picker.
  await service.control('/faults', { path: `/users/${ben}/relation`, status: 500 });
  await page.getByTestId(`unsafe-person-${ben}`).click();
  await captureBlocked(page).toBe(false);
  await page.getByTestId('unsafe-block').click();
  await expect(page.getByTestId('block-dialog')).toContainText('Ben 100% & co');
  await page.getByTestId('block-cancel').click();
  expect(page.url()).not.toContain('Ben');

  await page.getByTestId('unsafe-report').click();
  await expect(page.getByTestId('report-attach')).toHaveCount(0);
  await page.getByTestId('report-note').fill(' He followed me ');
  await service.control('/faults', { path: `/users/${ben}/report`, method: 'POST', status: 502 });
  await page.getByTestId('report-send').click();
  await expect(page.getByTestId('toast-action')).toBeVisible();
  await page.getByTestId('report-note').fill(' He followed me home ');
  await page.getByTestId('toast-action').click();
  await page.getByTestId('report-leave').click();
  await expect(page).toHaveURL('/safety');
  expect(await service.control(`/reports?by=${me.memberId}`)).toMatchObject([
    { about: ben, reason: 'unsafe', priority: true, note: 'He followed me home', threadId: null },
  ]);

  await page.getByTestId('safety-unsafe').click();
  await expect(page.getByText('No conversations yet.')).toBeVisible();

  // Reported once more, from a link with nothing beneath it.
  await page.goto(`/report/${ben}?entry=thread`);
  await page.getByTestId('report-anyway').click();
  await page.getByTestId('report-reason-money').click();
  await expect(page.getByTestId('report-attach')).toBeChecked();
  await expect(page.getByTestId('report-also-block')).toHaveCount(0);
  await page.getByTestId('report-send').click();
  await page.getByTestId('report-leave').click();

  await page.getByTestId('safety-blocked').click();
  await page.getByTestId(`blocked-entry-${ben}`).getByRole('link').click();
  await page.getByTestId('unblock-confirm').click();
  await expect(page.getByTestId('blocked-empty')).toBeVisible();
});

test('a report that found no connection goes by itself, also after a restart', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const { memberId: ben } = await account({ gender: 'man' });
  const reports = () => service.control(`/reports?by=${me.memberId}`);
  async function sendInVain(reason: string) {
    await page.getByTestId(`report-reason-${reason}`).click();
    await page.getByTestId('report-send').click();
    await expect(page.getByTestId('report-kept')).toBeVisible();
  }
  await phone({ lang: 'en', account: me });
  await page.goto(`/report/${ben}`);
  await expect(page.getByTestId('report-reasons')).toBeVisible();

  await page.context().setOffline(true);
  await sendInVain('fake');
  await page.getByTestId('report-also-block').click();
  await page.getByTestId('report-details').getByTestId('back').click();
  await expect(page.getByTestId('report-details')).toHaveCount(0);
  await page.context().setOffline(false);
  await expect.poll(reports).toMatchObject([{ reason: 'fake' }]);

  await service.control('/faults', { path: `/users/${ben}/report`, method: 'POST', status: 502 });
  await sendInVain('money');
  await page.goto('/safety/blocked');
  await expect(page.locator('#root').getByText('We got your report')).toBeVisible();
  await expect(page.getByTestId(`blocked-entry-${ben}`)).toBeVisible();
  expect(await reports()).toMatchObject([{ reason: 'fake' }, { reason: 'money' }]);
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(ben);
});

test('switches survive quick taps, a failure and a restart; numbers are read and dialled', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  await phone({ lang: 'en', account: me });
  await page.goto('/safety');
  await page.getByTestId('safety-summary-visibility').click();

  const receipts = page.getByTestId('privacy-receipts');
  await expect(receipts).toBeChecked();
  await service.control('/faults', { path: '/settings/privacy', method: 'PATCH', status: 500 });
  await receipts.click();
  await expect(page.locator('#root').getByText('Something didn’t work')).toBeVisible();
  await expect(receipts).toBeChecked();

  await service.control('/faults', { path: '/settings/privacy', method: 'PATCH', delayMs: 600 });
  await receipts.click({ clickCount: 3 });
  for (const id of ['show', 'screenshot', 'usage', 'incognito-link', 'incognito']) {
    await page.getByTestId(`privacy-${id}`).click();
  }
  await expect
    .poll(
      async () =>
        (await service.control(`/as/${me.memberId}`, { method: 'GET', path: '/settings/privacy' })).body,
    )
    .toMatchObject({
      readReceipts: false,
      showInDiscover: false,
      screenshotProtect: true,
      usageAnalytics: false,
      incognito: true,
    });

  await page.goto('/safety?focus=blockNumber');
  await expect(page.getByTestId('safety-status')).toContainText('hidden for now');
  await expect(page.getByTestId('safety-summary-incognito')).toContainText('On · free');
  await expect(page.getByTestId('settings-focus-blockNumber')).toBeInViewport();
  await page.getByTestId('safety-privacy').click();
  await expect(page.getByRole('switch', { checked: true })).toHaveAccessibleName('Blur on screenshot');
  await page.getByTestId('privacy').getByTestId('back').click();

  await page.getByTestId('safety-block-number').click();
  const field = page.getByTestId('number-field');
  for (const wrong of ['+1 912 555 0142', '812 555 0142', '0912555014299']) {
    await field.fill(wrong);
    await expect(page.getByTestId('number-line')).toContainText('never stored');
    await page.getByTestId('number-block').click();
    await expect(page.getByTestId('number-line')).toContainText('doesn’t look right');
  }
  await field.fill('tel ۰۹۱۲ ۵۵۵-۰۱۴۲');
  await expect(field).toHaveValue('912 555 0142');
  await page.getByTestId('number-block').click();
  await page.getByTestId('safety-blocked').click();
  await expect(page.getByTestId(/^blocked-entry/)).toContainText('A phone number');
  await page.getByTestId('blocked').getByTestId('back').click();

  await page.context().setOffline(true);
  await page.getByTestId('safety-urgent').click();
  await page.getByRole('button', { name: 'Ambulance, 115' }).click();
  await expect.poll(() => page.evaluate('quorelSim.log')).toContain('open tel:115');
});
