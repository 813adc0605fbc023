import type { Page } from '@playwright/test';

import { expect, test } from './fixtures';

const MAN = { gender: 'man', verified: true, locale: 'en' };

const zoomOf = (page: Page) =>
  page.getByTestId('viewer-photo').evaluate((photo) => new DOMMatrix(getComputedStyle(photo).transform).a);

async function pinch(page: Page, from: number, to: number) {
  const session = await page.context().newCDPSession(page);
  const fingers = (apart: number) => [-1, 1].map((side, id) => ({ id, x: 195 + (side * apart) / 2, y: 420 }));
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(from) });
  for (let step = 1; step <= 12; step++) {
    const touchPoints = fingers(from + ((to - from) * step) / 12);
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('from who is interested to a wait, a profile, its photos, a match and hello', async ({
  page,
  account,
  phone,
  service,
}) => {
  const me = await account(MAN);
  for (const id of ['setareh', 'parnian', 'niloufar']) {
    await service.control(`/as/${id}`, { method: 'POST', path: `/discover/${me.memberId}/like`, body: {} });
  }
  await phone({ lang: 'en', account: me });
  await page.goto('/interested?member=setareh');
  const rows = page.getByTestId(/^recipient-(un)?verified-/);
  await expect(rows).toHaveText([/Setareh/, /پرنیان/, /نیلوفر/]);

  await page.getByTestId('recipient-wait-setareh').click();
  await page.reload();
  await expect(page.getByTestId('recipient-unverified-setareh')).toContainText('We’ll tell you when');
  await expect(page.getByTestId('recipient-interested-setareh')).toBeHidden();

  await page.getByTestId('recipient-interested-parnian').click();
  await expect(page.getByTestId('mutual')).toContainText('is interested too.');
  await page.getByTestId('keep-browsing').dblclick();
  await expect(page.getByTestId('mutual')).toHaveCount(0);
  await expect(rows).toHaveText([/Setareh/, /نیلوفر/]);

  await page.getByTestId('recipient-verified-niloufar').click();
  await page.getByTestId('person-voice-play').click();
  await expect(page.getByTestId('person-voice-play')).toHaveAccessibleName('Pause');
  await page.getByTestId('person-photos').click();
  const viewer = page.getByTestId('viewer');
  await expect(viewer).toContainText('Pinch to zoom');
  // A screen that has just come takes no touch yet.
  await page.getByTestId('viewer-photo').tap({ trial: true });
  await pinch(page, 30, 360);
  await expect.poll(() => zoomOf(page)).toBe(3);
  await page.touchscreen.tap(300, 420);
  await expect(viewer.getByRole('img', { name: /^Photo 2 of/ })).toBeVisible();
  await expect.poll(() => zoomOf(page)).toBe(1);
  await page.getByTestId('viewer-close').click();
  await expect(page.getByTestId('person-voice-play')).toHaveAccessibleName('Play');

  await service.control('/faults', { path: '/discover/niloufar/like', status: 503, code: 'internal' });
  await page.getByTestId('person-voice-interest').click();
  await expect(page.getByText(/QRL-/).first()).toBeVisible();
  await page.getByTestId('person-voice-interest').click();
  await page.getByTestId('say-hello').click();
  await expect(page).toHaveURL(/\/chat\//);
  const likes = await service.control('/arrivals?path=/discover/niloufar/like');
  expect(likes.at(-1).body).toEqual({ element: { kind: 'voice', ref: 'intro' } });

  await page.goBack();
  await expect(rows).toHaveText([/Setareh/]);
});

test('a pinch that comes before its screen has come to rest zooms nothing', async ({
  page,
  account,
  phone,
}) => {
  await phone({ lang: 'en', account: await account(MAN) });
  await page.clock.install();
  await page.goto('/person/niloufar');
  await page.getByTestId('person-photos').click({ trial: true });
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.getByTestId('person-photos').click();
  await expect(page.getByTestId('viewer')).toBeAttached();
  await page.clock.runFor(100);
  await pinch(page, 30, 360);
  await page.clock.resume();
  await page.getByTestId('viewer-photo').tap({ trial: true });
  expect(await zoomOf(page)).toBe(1);
  // Nor the browser's page, in which every later touch would miss.
  expect(await page.evaluate(() => visualViewport?.scale)).toBe(1);
});

test('my glances are only to look at; a failed list and a person who has gone say so', async ({
  page,
  account,
  phone,
  service,
}) => {
  const me = await account({ ...MAN, locale: 'fa' });
  const her = await account({ verified: true });
  const as = (id: string, path: string) => service.control(`/as/${id}`, { method: 'POST', path, body: {} });
  await as(me.memberId, '/discover/zohreh/like');
  await as(me.memberId, `/discover/${her.memberId}/pass`);
  await as(me.memberId, '/discover/shirin/pass');
  await service.control('/faults', {
    path: '/discover/glances',
    query: 'segment=not_now',
    status: 503,
    times: 3,
  });
  await phone({ account: me });
  await page.goto('/glances');

  // Two taps can come before the screen is there to take the second.
  await page.getByTestId('j7-glance-zohreh').evaluate((tile: HTMLElement) => [1, 2].map(() => tile.click()));
  await expect(page.getByTestId('person-responded')).toBeVisible();
  await expect(page.getByTestId('person')).toHaveCount(1);
  await expect(page.getByTestId('person').getByTestId(/interest/)).toHaveCount(0);
  await page.getByTestId('person-photos').click();
  // In Persian the next photo lies to the left.
  await page
    .getByTestId('viewer')
    .getByRole('img')
    .first()
    .tap({ position: { x: 110, y: 420 } });
  await expect(page.getByTestId('viewer').getByRole('progressbar')).toHaveAttribute('aria-valuetext', /^۲/);
  await page.getByTestId('viewer-close').click();

  // The block and the person's disappearing both close the screen, but only this one.
  await page.getByTestId('card-report').click();
  await page.getByTestId('report-block').click();
  await page.getByTestId('block-confirm').click();
  await expect(page.getByTestId('j7-glances-empty')).toBeVisible();

  await page.getByTestId('j7-tab-not_now').click();
  await page.getByTestId('j7-glances-error').getByTestId('network-retry').click();
  await expect(page.getByTestId('j7-glance-shirin')).toBeVisible();

  await as(her.memberId, `/discover/${me.memberId}/block`);
  const refused = page.waitForResponse((answer) => answer.status() === 404);
  await page.getByTestId(`j7-glance-${her.memberId}`).click();
  await refused;
  await expect(page.getByTestId('person')).toHaveCount(0);
  await expect(page.getByTestId('j7-glances')).toBeVisible();
});

test('links to a moment or a person that are not there lead somewhere', async ({ page, account, phone }) => {
  await phone({ lang: 'en', account: await account(MAN) });
  await page.goto('/mutual');
  await expect(page.getByTestId('tab-discover')).toBeVisible();

  await page.goto('/settings/restore');
  await expect(page.getByTestId('tab-home')).toBeVisible();
  await expect(page.getByTestId('restore')).toHaveCount(0);

  await page.goto('/viewer?id=..&i=x');
  await page.getByTestId('viewer-close').click();
  await expect(page.getByTestId('tab-discover')).toBeVisible();
});
