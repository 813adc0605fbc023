import type { Locator, Page } from '@playwright/test';

import { expect, test } from './fixtures';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const box = async (locator: Locator) => (await locator.boundingBox())!;

/** Puts a finger down and moves it; the returned function lifts it. */
async function drag(page: Page, from: number, by: number) {
  const cdp = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] });
  await touch('touchStart', from);
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', from + (by * step) / 10);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  return () => cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('a list refreshes by a long pull, passes an empty page, retries a failed one and ends', async ({
  page,
  phone,
}) => {
  await phone({ lang: 'en' });
  await page.goto('/dev/lists');
  const first = page.getByTestId('row-1');
  const rest = (await box(first)).y;
  const pulled = async () => Math.round((await box(first)).y - rest);

  for (const [finger, pull, refreshes] of [
    [100, 50, 0],
    [200, 80, 1],
  ]) {
    const lift = await drag(page, 300, finger);
    await expect.poll(pulled).toBe(pull);
    await lift();
    await expect.poll(pulled).toBe(0);
    await expect(page.getByText(`refreshes ${refreshes}`)).toBeVisible();
  }

  const lift = await drag(page, 600, -200);
  await expect.poll(pulled).toBeLessThan(-100);
  await lift();

  const scrollTo = (target: Locator) =>
    expect(async () => {
      await page.mouse.move(200, 400);
      await page.mouse.wheel(0, 2000);
      await expect(target).toBeInViewport({ timeout: 300 });
    }).toPass();
  await scrollTo(page.getByTestId('list-retry'));
  const place = (await box(page.getByTestId('row-20'))).y;
  await page.getByTestId('list-retry').dispatchEvent('click');
  await expect(page.getByTestId('row-21')).toBeAttached();
  expect(Math.abs((await box(page.getByTestId('row-20'))).y - place)).toBeLessThan(40);
  await scrollTo(page.getByTestId('row-60'));
  await expect(page.getByTestId('list-retry')).toBeHidden();
});

test('an error toast stands above an open sheet, outlasts it, and leaves the footer free', async ({
  page,
  phone,
}) => {
  await phone({ lang: 'en' });
  await page.goto('/dev/lists');
  const toast = page.getByRole('alert').filter({ has: page.getByTestId('toast-action') });
  const sheet = page.getByTestId('dark-sheet');
  const standsAbove = (other: Locator) =>
    expect
      .poll(async () => {
        const { y, height } = await box(toast);
        return Math.round((await box(other)).y - y - height);
      })
      .toBe(8);

  await button(page, 'Dark sheet').click();
  await button(page, 'Error').click();
  await standsAbove(sheet);
  await page.getByTestId('toast-action').click();
  await expect(sheet).toBeHidden();
  await expect(toast).toBeHidden();

  await button(page, 'Dark sheet').click();
  await button(page, 'Error').click();
  await page.keyboard.press('Escape');
  await standsAbove(button(page, 'Dark sheet'));
});
