import type { Page } from '@playwright/test';

import { SETTINGS_MAP } from '../src/account/hub/settings-map';
import { en } from '../src/i18n/catalogue';

import { expect, simulate, test } from './fixtures';

const press = (page: Page, id: string) => page.getByTestId(id).click();
const back = (page: Page) => page.getByTestId('back').last().click();

test('the search lands on every option, also on one below a small screen’s edge', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account(), lang: 'en' });
  await page.setViewportSize({ width: 360, height: 560 });
  await page.goto('/settings');
  const search = page.getByTestId('settings-search');

  for (const { id, options = {} } of SETTINGS_MAP) {
    const onItsScreen = Object.keys(options).filter((focus) => !options[focus].route);
    for (const [focus, option] of Object.entries(options)) {
      await search.fill(en[option.label]);
      // Not by a click, which would wait each time for the last screen to fade.
      await page.getByTestId(`settings-result-${id}.${focus}`).dispatchEvent('click');
      const target = page.getByTestId(`settings-focus-${focus}`);
      await expect(target).toContainText(en[option.label]);
      if (focus === onItsScreen.at(-1)) await expect(target).toBeInViewport({ ratio: 0.9 });
      await page.keyboard.press('Escape');
      await expect(page).toHaveURL('/settings');
    }
  }

  await search.fill('خارج شدن');
  await press(page, 'settings-result-logout');
  await press(page, 'logout-stay');
  await search.fill('sound privacy');
  await press(page, 'settings-empty-help');
  await expect(page).toHaveURL(/\/help\?q=sound(%20|\+)privacy/);
});

test('look, language and quick sign-in change at once and show on the hub', async ({
  page,
  phone,
  account,
}) => {
  await phone({ account: await account(), prefs: { appearance: 'light' } });
  await simulate(page, { biometrics: { kinds: ['face'], result: { success: false, error: 'lockout' } } });
  await page.goto('/settings');

  await press(page, 'settings-language');
  await press(page, 'language-en');
  await expect(page.getByText('Language changed').first()).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
  await back(page);

  await press(page, 'settings-appearance');
  const ground = () =>
    page.getByTestId('appearance').evaluate((view) => getComputedStyle(view).backgroundColor);
  const light = await ground();
  await page.getByRole('radio', { name: 'Dark' }).click();
  await expect.poll(ground).not.toBe(light);
  await back(page);

  await press(page, 'settings-quick');
  const quick = page.getByRole('switch', { name: 'Sign in with Face ID' });
  const failure = page.getByText('That didn’t work');
  await quick.click();
  await expect(failure).toBeVisible();
  await simulate(page, { biometrics: { result: { success: false, error: 'user_cancel' } } });
  await quick.click();
  await expect(failure).toBeHidden();
  await expect(page.getByTestId('quick-relock')).toBeDisabled();
  await simulate(page, { biometrics: {} });
  await quick.click();
  await expect(quick).toBeChecked();
  await expect(page.getByTestId('quick-relock')).toBeEnabled();
  await back(page);

  for (const name of ['Quick sign-in, On', 'Language, English', 'Appearance, Dark'])
    await expect(page.getByRole('button', { name })).toBeVisible();
});

test('the service hears of a language taken back, also where the answer to the change was lost', async ({
  page,
  phone,
  account,
}) => {
  const told: string[] = [];
  await page.route('**/settings/locale', (route) => {
    const { locale } = route.request().postDataJSON() as { locale: string };
    told.push(locale);
    return locale === 'en' ? route.abort() : route.continue();
  });
  await phone({ account: await account() });
  await page.goto('/settings/language');
  await expect.poll(() => told).toEqual(['fa']);
  await press(page, 'language-en');
  await expect.poll(() => told).toEqual(['fa', 'en']);
  await press(page, 'language-fa');
  await expect.poll(() => told).toEqual(['fa', 'en', 'fa']);
});

test('paused, deleted on another phone, and kept after all', async ({ page, phone, account, service }) => {
  const me = await account();
  const ask = async (method: string, path: string) =>
    (await service.control(`/as/${me.memberId}`, { method, path })).body;
  await phone({ account: me, lang: 'en' });
  await page.goto('/settings');

  await press(page, 'settings-delete');
  await press(page, 'delete-pause');
  const pause = page.getByTestId('pause-switch');
  await expect(pause).toBeChecked();
  expect((await ask('GET', '/settings/privacy')).showInDiscover).toBe(false);
  await back(page);
  await press(page, 'settings-privacy');
  await expect(page.getByTestId('privacy-show')).toBeDisabled();
  await back(page);
  await press(page, 'settings-pause');

  await service.control('/faults', { path: '/account/pause', status: 500 });
  await pause.click();
  await expect(page.getByText(en['common.errorGeneric']).first()).toBeVisible();
  await expect(pause).toBeChecked();

  await ask('POST', '/account/delete');
  await pause.click();
  await expect(page.getByTestId('delete-account')).toContainText(/deleted on \W?\d+ [A-Z][a-z]{2}\W+Until/);
  await back(page);
  await press(page, 'settings-delete');
  await press(page, 'delete-keep');
  await expect(page).toHaveURL('/settings/restore');
  await press(page, 'restore-continue');
  await expect(page).toHaveURL('/home');
  expect(await ask('GET', '/account')).toMatchObject({ paused: true, deletionDueAt: null });

  await simulate(page, { link: 'quorel://settings/delete' });
  await expect(page).toHaveURL('/settings/pause');
});
