import type { Page } from '@playwright/test';

import { expect, simulate, test } from './fixtures';

/** Lower down a mouse that stays on one row would press it. */
const HEADER_Y = 22;

/** From one x to another, slowly enough for the app to follow. */
async function swipe(page: Page, from: number, to: number): Promise<void> {
  await page.mouse.move(from, HEADER_Y);
  await page.mouse.down();
  for (let step = 1; step <= 12; step++) {
    await page.mouse.move(from + ((to - from) * step) / 12, HEADER_Y);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await page.mouse.up();
}

for (const [lang, start, end] of [
  ['fa', 388, 60],
  ['en', 2, 330],
] as const) {
  test(`a swipe from the start edge goes back, but not out of a landing (${lang})`, async ({
    page,
    phone,
    account,
  }) => {
    await phone({ lang, account: await account(), prefs: { quickSignIn: true } });
    await simulate(page, { biometrics: {} });
    await page.goto('/');
    await expect(page).toHaveURL('/home');

    await simulate(page, { link: 'quorel://settings' });
    await expect(page).toHaveURL('/settings');
    await swipe(page, end, start);
    await expect(page).toHaveURL('/settings');
    await swipe(page, start, end);
    await expect(page).toHaveURL('/home');
    await swipe(page, start, end);
    await expect(page).toHaveURL('/home');
  });
}

test('a finger on the back button, where a swipe back could begin, is a tap', async ({
  page,
  phone,
  account,
}) => {
  await phone({ lang: 'en', account: await account() });
  await page.goto('/profile');
  await page.getByTestId('j7-edit').tap();
  await expect(page).toHaveURL('/profile/edit');
  await page.getByTestId('back').tap();
  await expect(page).toHaveURL('/profile');
});

test('a swipe takes neither the setup away from a later step nor the edit hub from under an open section', async ({
  page,
  phone,
  account,
}) => {
  await phone({ lang: 'en', account: await account({ verified: true }) });
  await page.goto('/profile');
  await expect(page.getByTestId('j7-edit')).toBeVisible();
  await simulate(page, { link: 'quorel://profile/setup?step=prompts' });
  await page.getByTestId('step-prompts').click({ trial: true });
  await swipe(page, 2, 330);
  await page.getByTestId('back').last().click();
  await page.getByTestId('step-photos').click({ trial: true });
  await swipe(page, 2, 330);
  await expect(page).toHaveURL('/profile');

  await page.getByTestId('j7-edit').click();
  await page.getByTestId('edit-row-pets').click();
  await page.getByTestId('pet-cat').click();
  await swipe(page, 2, 330);
  await page.getByTestId('step-primary').click();
  await expect(page.getByTestId('step-pets')).toBeHidden();
  await expect(page.getByTestId('edit-row-pets')).toContainText('Cat');
  // The first swipe has marked the title, and a mouse would drag that.
  await page.evaluate(() => getSelection()?.empty());
  await page.getByTestId('back').click({ trial: true });
  await swipe(page, 2, 330);
  await expect(page).toHaveURL('/profile');
});
