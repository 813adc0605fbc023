import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

async function leaveFor(page: Page, minutes: number): Promise<void> {
  await simulate(page, { phase: 'background' });
  await page.clock.fastForward(minutes * 60_000);
  await simulate(page, { phase: 'active' });
  // Whatever comes up has been drawn after two frames.
  await page.evaluate(
    () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
  );
}

test('the splash greets after five minutes, but not when the app had sent the member away', async ({
  page,
  phone,
  account,
}) => {
  await page.clock.install();
  await phone({ account: await account({ step: 'photo' }) });
  await page.goto('/signup/photo');
  const splash = page.getByTestId('resume-splash');

  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('photo-add-0').click();
  await chooser;
  await leaveFor(page, 9);
  await expect(splash).toBeHidden();

  await page.reload();
  await expect(page.getByTestId('photo-add-0')).toBeVisible();
  await leaveFor(page, 4);
  await expect(splash).toBeHidden();
  await leaveFor(page, 5);
  await expect(splash).toBeVisible();
  await expect(splash).toBeHidden();
});

test('a locked app lets nobody around the quick sign-in', async ({ page, phone, account }) => {
  const refuse = { biometrics: { result: { success: false, error: 'user_cancel' } } };
  await page.clock.install();
  await phone({ account: await account(), prefs: { quickSignIn: true } });
  await simulate(page, refuse);
  await page.goto('/');
  await expect(page).toHaveURL('/login?quick=1');
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page).toHaveURL('/home');

  await simulate(page, { link: 'quorel://settings' });
  await expect(page).toHaveURL('/settings');
  await simulate(page, refuse);
  await leaveFor(page, 5);
  await expect(page.getByTestId('j7-relock')).toBeVisible();
  await expect(page).toHaveURL('/login');
  await expect(page.getByTestId('j7-relock')).toBeHidden();

  // Neither links nor the address nor the way back lead in.
  await simulate(page, { link: 'quorel://chat/7' });
  await page.getByTestId('login').press('Escape');
  await expect(page).toHaveURL('/welcome-back');
  await page.goto('/settings');
  await expect(page).toHaveURL('/login');
  await simulate(page, { link: 'quorel://chat/8' });
  await expect(page).toHaveURL('/login');

  // The held link opens on top of its tab.
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page).toHaveURL('/chat/8');
  await page.goBack();
  await expect(page).toHaveURL('/home');
});

test('a form still holds what was written after a lock and a new sign-in; one that was left is empty', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ filled: true });
  const field = page.getByTestId('job-custom');
  const open = async () => {
    await simulate(page, { link: 'quorel://profile/edit' });
    await page.getByTestId('edit-row-job').click();
  };
  await page.clock.install();
  await phone({ account: me, prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: {} });
  await page.goto('/');
  await expect(page).toHaveURL('/home');
  await open();
  await field.fill('خلبان');
  await simulate(page, { biometrics: { result: { success: false, error: 'user_cancel' } } });
  await leaveFor(page, 5);
  await expect(page).toHaveURL('/login');
  await simulate(page, { biometrics: {} });
  await page.getByTestId('biometric').click();
  await expect(page).toHaveURL('/home');
  await open();
  await expect(field).toHaveValue('خلبان');

  await service.control('/tokens', { memberId: me.memberId, action: 'revoke' });
  await page.getByTestId('gate-session-action').click();
  await page.getByTestId('login-phone').fill(me.phone);
  await page.getByTestId('login-send-code').click();
  await expect(page.getByTestId('otp-code')).toBeFocused();
  await page.keyboard.insertText((await service.control(`/codes/${me.phone}`)).code);
  await expect(page).toHaveURL('/home');
  await open();
  await expect(field).toHaveValue('خلبان');

  await field.press('Escape');
  await expect(field).toBeHidden();
  await page.getByTestId('edit-row-job').click();
  await expect(field).not.toHaveValue('خلبان');
});
