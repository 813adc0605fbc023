import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

/** Opens a page of the component gallery, until it takes touches; with the clock stopped it never would. */
async function openGallery(page: Page, name: string): Promise<void> {
  await page.goto(`/dev/${name}`);
  await button(page, 'language').click({ trial: true });
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a pasted code finds its boxes, whatever its digits and blanks', async ({ page, phone, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await phone({});
  await openGallery(page, 'inputs');
  await page.getByTestId('otp-boxes').click();
  await page.evaluate(() => navigator.clipboard.writeText('کد: ۱۲۳ ۴۵۶'));
  await page.keyboard.press('Control+V');
  await expect(page.getByTestId('otp-status')).toContainText('code 123456');
});

for (const { title, after, result } of [
  { title: 'an undo in the last moment takes it back for good', after: 4_950, result: 'undone' },
  { title: 'an undo after it comes too late', after: 5_050, result: 'committed' },
]) {
  test(title, async ({ page, phone }) => {
    await page.clock.install();
    await phone({ lang: 'en' });
    await openGallery(page, 'overlays');
    await page.clock.pauseAt(Date.now() + 3_600_000);
    await button(page, 'Pass + Undo').click();
    await page.clock.runFor(after);
    await page.getByTestId('toast-action').click();
    await page.clock.runFor(10_000);
    await expect(page.getByText(`result ${result}`)).toBeVisible();
  });
}

test('a sheet stands on the keyboard that was open before it', async ({ page, phone }) => {
  await phone({ lang: 'en' });
  await openGallery(page, 'overlays');
  await simulate(page, { keyboard: 300 });
  await button(page, 'Sheet').click();
  const end = async () => {
    const box = await page.getByTestId('sample-sheet').getByText('Not now').boundingBox();
    return box && 844 - box.y - box.height;
  };
  await expect.poll(end).toBeGreaterThan(300);
  await simulate(page, { keyboard: 0 });
  await expect.poll(end).toBeLessThan(100);
});

test('the second of two quick taps leaves the sheet open that the first has opened', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone({ lang: 'en' });
  await openGallery(page, 'overlays');
  await page.clock.pauseAt(Date.now() + 3_600_000);
  const sheet = page.getByTestId('sample-sheet');
  await button(page, 'Sheet').click();
  await expect(sheet).toBeAttached();
  await page.touchscreen.tap(195, 20);
  await page.clock.runFor(2_000);
  await expect(sheet).toBeVisible();
  await page.touchscreen.tap(195, 20);
  await page.clock.runFor(2_000);
  await expect(sheet).toBeHidden();
});

test('a sheet hands over to a dialog, and the focus ends where the dialog was asked for', async ({
  page,
  phone,
}) => {
  await phone({ lang: 'en' });
  await openGallery(page, 'overlays');
  await button(page, 'Sheet').click();
  await expect(page.getByTestId('sample-sheet')).toBeVisible();
  await button(page, 'Dialog').dispatchEvent('click');
  await expect(page.getByTestId('sample-sheet')).toBeHidden();
  await expect(button(page, 'Stay')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('sign-out')).toBeHidden();
  await expect(button(page, 'Dialog')).toBeFocused();
});

test('a dialog taller than the screen keeps its buttons in view', async ({ page, phone }) => {
  await phone({ lang: 'en' });
  await openGallery(page, 'overlays');
  await page.setViewportSize({ width: 360, height: 210 });
  await button(page, 'Block').click();
  const dialog = page.getByTestId('block');
  for (const name of ['Block', 'Cancel']) {
    await expect(dialog.getByRole('button', { name, exact: true })).toBeInViewport({ ratio: 1 });
  }
});

test('what was typed in a sheet outlasts a gate that covers it', async ({
  page,
  phone,
  account,
  service,
}) => {
  const comeBack = async () => {
    await simulate(page, { phase: 'background' });
    await simulate(page, { phase: 'active' });
  };
  await page.clock.install();
  await phone({ lang: 'en', account: await account({ step: 'basics' }) });
  await page.goto('/signup/essentials');
  await page.getByTestId('basics-city').click();
  await page.getByTestId('city-search').fill('Shir');
  await service.control('/system', { maintenance: { until: '2030-01-01T12:30:00Z' } });
  await comeBack();
  await expect(page.getByTestId('gate-maintenance')).toBeVisible();
  await expect(page.getByTestId('city-search')).toBeHidden();

  await service.control('/system', { maintenance: null });
  await page.clock.fastForward(31_000);
  await expect(page.getByTestId('gate-maintenance')).toBeHidden();
  await expect(page.getByTestId('city-search')).toHaveValue('Shir');
  await page.getByTestId('city-66').click();
  await expect(page.getByTestId('basics-city')).toContainText('Shiraz');
});

test('the language turns under its veil, and what was typed stays', async ({ page, phone }) => {
  await phone({});
  await openGallery(page, 'inputs');
  await page.getByTestId('phone').fill('912');
  for (const [dir, label] of [
    ['ltr', 'Mobile number'],
    ['rtl', 'شماره‌ی موبایل'],
  ]) {
    await button(page, 'language').click();
    await expect(page.locator('html')).toHaveAttribute('dir', dir);
    await expect(page.locator('#phone-label')).toContainText(label);
    await expect(page.getByTestId('phone')).toHaveValue('912');
  }
});

test('a language switch that is cut short leaves nothing behind', async ({ page, phone }) => {
  await page.clock.install();
  await phone({});
  await openGallery(page, 'selection');
  const root = page.locator('html');
  const language = button(page, 'language');

  // Asked for again while the veil still lifts.
  await page.clock.pauseAt(Date.now() + 3_600_000);
  await language.click();
  await page.clock.runFor(200);
  await expect(root).toHaveAttribute('dir', 'ltr');
  await language.press('Enter');
  await page.clock.runFor(1000);
  await expect(root).toHaveAttribute('dir', 'rtl');
  await button(page, 'theme').click();

  // Away in the middle of it.
  await language.click();
  await page.clock.runFor(60);
  await simulate(page, { phase: 'background' });
  await page.clock.fastForward(60_000);
  await simulate(page, { phase: 'active' });
  await page.clock.resume();
  await expect(root).toHaveAttribute('dir', 'ltr');
  await button(page, 'theme').click();
});

test('a city search shows the answer to its last question', async ({ page, phone, account, service }) => {
  // Without the list of all cities the search alone answers.
  await service.control('/faults', { path: '/location/cities', status: 200, body: [] });
  await service.control('/faults', { path: '/location/cities', query: 'q=Shir', delayMs: 1000 });
  await phone({ lang: 'en', account: await account({ step: 'basics' }) });
  await page.goto('/signup/essentials');
  await page.getByTestId('basics-city').click();
  const search = page.getByTestId('city-search');
  const cities = page.getByTestId(/^city-\d+$/);

  const overtaken = page.waitForRequest(/q=Shir/);
  await search.fill('Shir');
  const late = (await overtaken).response();
  await search.fill('Tabr');
  await expect(cities).toContainText(['Tabriz']);
  await late;
  await expect(cities).toContainText(['Tabriz']);
  await search.fill('Shir');
  await expect(cities.first()).toContainText('Shir');
});

test('switches and radios answer to the space bar, links to Enter', async ({ page, phone }) => {
  await phone({ lang: 'en' });
  await openGallery(page, 'components');
  for (const control of [
    page.getByRole('switch', { name: 'verified only' }),
    page.getByRole('radio', { name: 'English' }),
  ]) {
    const checked = await control.isChecked();
    await control.press('Space');
    await expect(control).toBeChecked({ checked: !checked });
  }
  await openGallery(page, 'overlays');
  await button(page, 'Camera access').click();
  await page.getByTestId('perm-not-now').press('Enter');
  await expect(page.getByText('result permission-later')).toBeVisible();
});

test('the way back takes one step a press, and a tap beside the number leaves backspace alive', async ({
  page,
  phone,
}) => {
  await phone({});
  await page.goto('/welcome');
  await page.getByTestId('welcome-phone').click();
  const number = page.getByTestId('signup-phone-field');
  await number.fill('+98 912 111 0457');
  await number.click({ position: { x: 4, y: 20 } });
  await page.keyboard.press('Backspace');
  await expect(number).toHaveValue('+98 912 111 045');
  await page.keyboard.type('8');
  await page.getByTestId('signup-phone-continue').click();

  await expect(page.getByTestId('otp').locator('input')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/signup/phone');
  await expect(page.getByTestId('otp')).toBeHidden();
  await page.goBack();
  await expect(page.getByTestId('welcome-phone')).toBeVisible();
  await expect(page).toHaveURL('/welcome');
});

test('the referral field opens in sight above the keyboard of a small phone', async ({ page, phone }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await phone({});
  await page.goto('/signup/phone');
  await simulate(page, { keyboard: 260 });
  await page.getByTestId('referral-toggle').click();
  await expect(page.getByTestId('referral-field')).toBeInViewport({ ratio: 1 });
});

test('with large texts a small phone shows a form’s field and button above the keyboard', async ({
  page,
  phone,
  account,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await phone({ account: await account({ verified: true }) });
  await simulate(page, { fontScale: 2, keyboard: 290 });
  for (const [path, field, seen] of [
    ['/referral/apply', 'apply-field', 'apply-field'],
    ['/leaderboard/join', 'nickname', 'nickname'],
    ['/leaderboard/join', 'nickname', 'board-join-send'],
  ]) {
    await page.goto(path);
    await page.getByTestId(field).click();
    const end = () =>
      page.getByTestId(seen).evaluate((view) => Math.round(view.getBoundingClientRect().bottom));
    await expect.poll(end, seen).toBeLessThanOrEqual(640 - 290);
  }
});

test('the end of what a search tells can be scrolled above the keyboard of a small phone', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ filled: true, verified: true });
  await service.control('/threads', { members: [me.memberId, 'niloufar'] });
  await page.setViewportSize({ width: 360, height: 640 });
  await phone({ account: me });
  await simulate(page, { keyboard: 290 });
  await page.mouse.move(180, 200);
  for (const [path, field, last] of [
    ['/settings', 'settings-search', 'settings-empty-help'],
    ['/profile/edit', 'edit-search', 'edit-search-empty-all'],
    ['/home', 'j5-search', 'j5-search-empty-clear'],
  ]) {
    await page.goto(path);
    await page.getByTestId(field).fill('zzz');
    const end = () =>
      page.getByTestId(last).evaluate((view) => Math.round(view.getBoundingClientRect().bottom));
    await expect(async () => {
      await page.mouse.wheel(0, 100);
      expect(await end(), last).toBeLessThanOrEqual(640 - 290);
    }).toPass();
  }
});

test('the birth-date sheet keeps its height in a month of four weeks', async ({ page, phone, account }) => {
  await phone({ lang: 'en', account: await account({ step: 'birth_date' }) });
  await page.goto('/signup/birth-date');
  await page.getByTestId('birth-date-field').click();
  const height = async () => Math.round((await page.getByTestId('birth-date-sheet').boundingBox())!.height);
  const before = await height();
  await page.getByTestId('dob-year').getByText('2001').click();
  await page.getByTestId('dob-month-2').click();
  await expect(page.getByTestId('dob-day-29')).toBeHidden();
  expect(await height()).toBe(before);
});
