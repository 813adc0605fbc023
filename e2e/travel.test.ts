import { DAY } from '../service/kit/time';

import { expect, test } from './fixtures';

test.afterEach(({ service }) => service.control('/clock', { at: null }));

test('a trip brings the people of another city, and ends by itself or by the member', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true, locale: 'en' });
  const as = (method: string, path: string, body?: unknown) =>
    service.control(`/as/${me.memberId}`, { method, path, body });
  await service.control('/deck', { memberId: me.memberId, only: ['kaveh', 'mohsen', 'babak'] });
  await as('POST', '/me/hints/discover.scroll');
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  const card = (person: string) => page.getByTestId('feed').getByTestId(`card-${person}`);
  const back = page.getByTestId('back').last();
  async function pick(city: string, id: number) {
    await page.getByTestId('city-search').fill(city);
    await page.getByTestId(`city-${id}`).click();
  }
  await expect(card('kaveh')).toBeVisible({ timeout: 40_000 });

  await page.getByTestId('filters').click();
  await page.getByTestId('prefs-travel').click();
  await page.getByTestId('travel-pick').click();
  await page.getByTestId('city-search').fill('Tehran');
  await expect(page.getByTestId('city-1')).toHaveCount(0);
  await service.control('/faults', { path: '/travel', method: 'PUT', failure: 'lost' });
  await pick('Isfahan', 41);
  await expect(page.getByTestId('travel-city')).toContainText('Isfahan');
  await back.click();
  await expect(card('mohsen')).toBeVisible();

  await page.getByTestId('location-banner-travel-action').click();
  await page.getByTestId('travel-city').click();
  await pick('Shiraz', 66);
  await expect(page.getByTestId('travel-city')).toContainText('Shiraz');
  await service.control('/faults', { path: '/travel', method: 'DELETE', status: 500 });
  await page.getByTestId('travel-end').click();
  await page.getByTestId('toast-action').click();
  await expect(page.getByTestId('travel-pick')).toBeVisible();
  await back.click();
  await expect(card('kaveh')).toBeVisible();

  await page.clock.install();
  await as('PUT', '/travel', { cityId: 66, days: 3 });
  await page.getByTestId('tab-discover').click();
  await expect(card('babak')).toBeVisible();
  await service.control('/clock', { advanceMs: 3 * DAY });
  await page.clock.fastForward(3 * DAY);
  await expect(card('kaveh')).toBeVisible();
});

test('Discover follows what the member changes on another phone', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install();
  const me = await account({ verified: true, locale: 'en' });
  const elsewhere = (method: string, path: string, body?: unknown) =>
    service.control(`/as/${me.memberId}`, { method, path, body });
  await service.control('/deck', { memberId: me.memberId, only: ['kaveh', 'pouya', 'mohsen'] });
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  const first = page
    .getByTestId('feed')
    .getByTestId(/^card-/)
    .first();
  const shows = (person: string) => expect(first).toHaveAttribute('data-testid', `card-${person}`);
  await shows('kaveh');

  async function comeBack() {
    await page.getByTestId('tab-home').click();
    await page.clock.fastForward('01:01');
    await page.getByTestId('tab-discover').click();
  }
  const more = '**/discover/deck?held=mohsen*';
  let answerMore = () => {};
  const over = new Promise<void>((resolve) => (answerMore = resolve));
  await page.route(more, (route) => over.then(() => route.continue()));
  await elsewhere('PUT', '/travel', { cityId: 41, days: 3 });
  await comeBack();
  await shows('mohsen');
  await elsewhere('DELETE', '/travel');
  // The answer for further people counts from home already.
  await Promise.all([page.waitForResponse(more), answerMore()]);
  await comeBack();
  await shows('kaveh');
  await elsewhere('PUT', '/location/city', { cityId: 41 });
  await comeBack();
  await shows('mohsen');
  await elsewhere('PUT', '/location/city', { cityId: 1 });
  await comeBack();
  await shows('kaveh');
  // Kaveh is 33.
  await elsewhere('POST', '/filters', { ageMin: 24, ageMax: 32, see: ['man'] });
  await comeBack();
  await shows('pouya');
});

test('a deck whose city the service doesn’t name is loaded once', async ({ page, phone, account }) => {
  let decks = 0;
  await page.route('**/discover/deck', async (route) => {
    decks += 1;
    const response = await route.fetch();
    const deck = await response.json();
    const basis = { ...deck.basis, cityName: null, cityNameEn: null };
    await route.fulfill({ response, json: { ...deck, basis } });
  });
  await phone({ lang: 'en', account: await account({ verified: true }) });
  const trip = page.waitForResponse('**/travel');
  await page.goto('/discover');
  await trip;
  await page.waitForTimeout(1_500);
  expect(decks).toBe(1);
});
