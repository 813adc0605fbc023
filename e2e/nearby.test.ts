import type { Page } from '@playwright/test';

import { expect, simulate, test as base } from './fixtures';

const TEHRAN = { lat: 35.7, lng: 51.42, accuracy: 300 };
const MASHHAD = { lat: 36.31, lng: 59.58, accuracy: 300 };
const BOOK_GARDEN = 25;
const EVERYBODY = ['kaveh', 'pouya', 'hamed', 'kian', 'shayan'];

const phoneAt = (location: typeof TEHRAN | null) => ({
  permissions: { location: { status: 'granted', precise: true } },
  location,
});

interface Nearby {
  /** A verified member from Tehran, who comes across these people and has the phone show this. */
  arrive: (
    only: string[],
    phone?: Record<string, unknown>,
    stored?: Record<string, string>,
  ) => Promise<{ id: string; as: (method: string, path: string, body?: unknown) => Promise<any> }>;
}

const test = base.extend<Nearby>({
  arrive: ({ page, phone, account, service }, provide) =>
    provide(async (only, answers = phoneAt(TEHRAN), stored) => {
      const me = await account({ verified: true, locale: 'en' });
      const as = async (method: string, path: string, body?: unknown) =>
        (await service.control(`/as/${me.memberId}`, { method, path, body })).body;
      await service.control('/deck', { memberId: me.memberId, only });
      await as('POST', '/me/hints/discover.scroll');
      await phone({ lang: 'en', account: me, stored });
      await simulate(page, answers);
      await page.goto('/nearby');
      await expect(page.getByTestId('nearby-sheet')).toBeVisible({ timeout: 40_000 });
      return { id: me.memberId, as };
    }),
});

test.afterEach(({ service }) => service.control('/clock', { at: null }));

const peopleOn = (page: Page) => page.getByTestId(/^nearby-person-/);
const firstCard = (page: Page) =>
  page
    .getByTestId('feed')
    .getByTestId(/^card-/)
    .first();

/** Away, and back after half an hour: the position is taken anew. */
async function returnLater(page: Page) {
  await simulate(page, { phase: 'background' });
  await page.clock.fastForward('31:00');
  await simulate(page, { phase: 'active' });
}

test('a pin on the map leads to that place’s people at the front of Discover', async ({
  page,
  arrive,
  service,
}) => {
  await page.clock.install();
  await arrive(EVERYBODY);
  await page.getByTestId('tab-discover').click();
  await expect(firstCard(page)).toHaveAttribute('data-testid', 'card-kaveh');
  await page.getByTestId('tab-nearby').click();
  // Yesterday's deck must not be loaded anew on the way.
  await service.control('/clock', { advanceMs: 25 * 3_600_000 });
  await page.clock.fastForward('25:00:00');

  const pin = page.getByTestId(`spot-${BOOK_GARDEN}`);
  await pin.click();
  await expect(page.getByTestId('nearby-spot').getByRole('img', { name: 'Kian' })).toBeVisible();
  await page.getByTestId('nearby-see-in-discover').click();
  await expect(page).toHaveURL(/discover$/);
  await expect(firstCard(page)).toHaveAttribute('data-testid', 'card-kian');
  await expect(page.getByTestId('card-shayan')).toBeAttached();
});

test('the sheet opens and closes, opens one person at a time, and lets go of who has left', async ({
  page,
  arrive,
  service,
}) => {
  const me = await arrive(EVERYBODY);
  const sheet = page.getByTestId('nearby-sheet');
  await expect(page.getByTestId('nearby-city')).toContainText('Tehran');
  await expect(peopleOn(page)).toHaveCount(1);
  await page.getByTestId('nearby-pull-up').click();
  await expect(peopleOn(page)).toHaveCount(5);
  await expect(sheet).toContainText('Under 5 km');

  await page.getByTestId('nearby-map-button').click();
  await page.getByTestId(`spot-${BOOK_GARDEN}`).click();
  await expect(page.getByTestId('nearby-spot')).toBeVisible();
  await page.getByTestId('tab-nearby').click();
  await expect(page.getByTestId('nearby-spot')).toHaveCount(0);

  await service.control('/faults', { path: '/nearby/people/*/open', delayMs: 500 });
  await peopleOn(page).dblclick();
  await expect(page.getByTestId('person')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('person')).toHaveCount(0);
  await expect(peopleOn(page)).toContainText('33');
  await service.control('/as/kaveh', { method: 'POST', path: `/discover/${me.id}/block`, body: {} });
  await peopleOn(page).click();
  await expect(peopleOn(page)).toContainText('30');
});

test('on a dead line a person opens all the same, and a place that was closed leads nowhere', async ({
  page,
  arrive,
  service,
}) => {
  await arrive(EVERYBODY);
  await service.control('/faults', { path: '/nearby/people/*/open', delayMs: 12_000 });
  await peopleOn(page).click();
  await expect(peopleOn(page)).toHaveAttribute('aria-busy', 'true');
  await expect(page.getByTestId('person')).toBeVisible({ timeout: 6_000 });
  await page.getByTestId('back').last().click();

  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/spots/*/open', (route) => held.then(() => route.continue()));
  await page.getByTestId(`spot-${BOOK_GARDEN}`).click();
  await page.getByTestId('nearby-see-in-discover').click();
  await page.getByTestId('nearby-spot-close').click();
  const cards = page.waitForResponse('**/discover/cards?*');
  answer();
  await cards;
  await page.waitForTimeout(500);
  await expect(page).toHaveURL('/nearby');
});

test('a photo that comes late stays unseen until it fades in, also in a row that has just entered', async ({
  page,
  arrive,
}) => {
  let send = () => {};
  const sent = new Promise<void>((resolve) => (send = resolve));
  await page.route('**/kaveh/0.webp', (route) => sent.then(() => route.continue()));
  await arrive(['kaveh']);
  const photo = peopleOn(page).locator('img');
  await expect(photo).toBeAttached();
  await page.waitForTimeout(1_000);
  await expect(photo).toHaveCSS('opacity', '0');
  send();
  await expect(photo).toHaveCSS('opacity', '1');
});

test('a photo that couldn’t be loaded comes once the line is back, and the one before it stays until then', async ({
  page,
  arrive,
}) => {
  await arrive(['kaveh']);
  const photo = peopleOn(page).locator('img');
  await expect(photo).toHaveCSS('opacity', '1');
  // Its address has run out meanwhile.
  await page.route('**/v1/nearby**', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('0.webp', '0.webp?renewed');
    await route.fulfill({ response, body });
  });
  await page.route(/renewed/, (route) => route.abort());
  const fails = () => page.waitForEvent('requestfailed', (request) => request.url().includes('renewed'));
  const failed = fails();
  await page.getByTestId('tab-discover').click();
  await page.getByTestId('tab-nearby').click();
  await failed;
  await fails();
  await expect(photo.first()).toHaveCSS('opacity', '1');
  await page.unroute(/renewed/);
  await expect(peopleOn(page).locator('img[src*=renewed]').last()).toHaveCSS('opacity', '1');

  // The next one is no other try of this one: it may have been fetched ahead.
  await page.unroute('**/v1/nearby**');
  await page.getByTestId('tab-discover').click();
  await page.getByTestId('tab-nearby').click();
  await expect(photo.last()).toHaveAttribute('src', /0\.webp$/);
});

test('what is missing has its own sheet: no places, nobody, an answer, the connection', async ({
  page,
  arrive,
  service,
}) => {
  const me = await arrive([]);
  await page.getByTestId('nearby-add-place').click();
  await expect(page.getByTestId('step-places')).toBeVisible();
  await me.as('PUT', '/profile/places', { placeIds: [BOOK_GARDEN] });
  await page.goBack();
  await expect(page.getByTestId('nearby-nobody-near')).toBeVisible();
  await page.getByTestId(`spot-${BOOK_GARDEN}`).click();
  await expect(page.getByTestId('nearby-spot-nobody')).toBeVisible();
  await page.getByTestId('nearby-spot-close').click();

  await service.control('/faults', { path: '/nearby', status: 400, code: 'invalid_request' });
  await page.getByTestId('tab-nearby').click();
  await page.getByTestId('nearby-retry').click();
  await expect(page.getByTestId('nearby-nobody-near')).toBeVisible();

  await page.route('**/v1/nearby?*', (route) => route.abort());
  await page.reload();
  await expect(page.getByTestId('nearby-error')).toBeVisible({ timeout: 20_000 });
  await page.unroute('**/v1/nearby?*');
  await page.getByTestId('network-retry').click();
  await expect(page.getByTestId(`spot-${BOOK_GARDEN}`)).toBeVisible();
});

test('the day’s limit is met at the opening that is one too many, and begins anew on the minute', async ({
  page,
  arrive,
  service,
}) => {
  const evening = new Date('2026-03-09T20:20:00Z');
  await service.control('/clock', { at: evening.toISOString() });
  await page.clock.install({ time: evening });
  const me = await arrive(EVERYBODY);
  await expect(peopleOn(page)).toHaveCount(1);
  // The list, should it be read just now, would find the limit reached and offer nobody to open.
  let release = () => {};
  const opened = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/v1/nearby?*', (route) => opened.then(() => route.continue()));
  await service.control('/deck', { memberId: me.id, limit: 0 });
  await peopleOn(page).click();
  const note = page.getByTestId('nearby-limit-note');
  await expect(note).toContainText(/tomorrow.*6/);
  release();
  await service.control('/clock', { at: '2026-03-09T20:40:00Z' });
  await page.clock.fastForward('20:00');
  await expect(note).toContainText(/today.*6/);
  await page.getByTestId(`spot-${BOOK_GARDEN}`).click();
  await expect(page.getByTestId('nearby-spot-limit')).toBeVisible();

  await service.control('/deck', { memberId: me.id, limit: 9 });
  await service.control('/clock', { at: '2026-03-10T02:30:01Z' });
  await page.clock.fastForward('05:50:03');
  await expect(page.getByTestId('nearby-see-in-discover')).toBeVisible();
});

test('a place is asked for once, offered when it changed, and given up with the permission', async ({
  page,
  arrive,
}) => {
  await page.clock.install();
  const me = await arrive(
    ['kaveh', 'mojtaba'],
    { permissions: { location: { status: 'undetermined' } }, location: TEHRAN },
    { 'quorel.device/j4.locationSheetShown': 'b:false' },
  );
  await page.getByTestId('perm-continue').click();
  const city = page.getByTestId('nearby-city');
  const moved = page.getByTestId('location-banner-moved');
  await expect(city).toHaveText('Tehran');

  await simulate(page, phoneAt(MASHHAD));
  await returnLater(page);
  await expect(moved).toBeVisible();
  await simulate(page, phoneAt(TEHRAN));
  await returnLater(page);
  await expect(moved).toHaveCount(0);

  await simulate(page, phoneAt(MASHHAD));
  await returnLater(page);
  await page.getByTestId('location-banner-moved-action').click();
  await expect(city).toHaveText('Mashhad');
  await expect(peopleOn(page)).toContainText('29');

  await simulate(page, { permissions: { location: { status: 'denied' } } });
  await returnLater(page);
  await expect(city).toContainText('manual city');
  await expect(page.getByTestId('nearby-denied-info')).toBeVisible();
  expect(await me.as('GET', '/location/me')).toMatchObject({ source: 'city', cityNameEn: 'Mashhad' });
});

test('the question about a precise position waits for a member who has gone on', async ({ page, arrive }) => {
  await page.clock.install();
  await arrive(['kaveh'], {
    permissions: { location: { status: 'granted', precise: false } },
    location: { ...TEHRAN, accuracy: 2_000 },
  });
  await expect(page.getByTestId('nearby-city')).toHaveText('Tehran');
  await page.clock.fastForward('01:01');
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/location/me', (route) => held.then(() => route.continue()));
  const asked = page.waitForRequest('**/location/me');
  await page.getByTestId('tab-discover').click();
  await asked;
  await page.getByTestId('tab-home').click();
  const answered = page.waitForResponse('**/location/me');
  answer();
  await answered;
  await page.clock.runFor(1_000);
  await expect(page.getByTestId('perm-not-now')).toHaveCount(0);
  await page.getByTestId('tab-discover').click();
  await expect(page.getByTestId('perm-not-now')).toBeVisible();
});

test('a position that can’t be had leads to the settings, but not whoever has gone on', async ({
  page,
  arrive,
}) => {
  await page.clock.install();
  await page.route('**/v1/nearby?*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), mode: 'bands', stale: true } });
  });
  await arrive(['kaveh'], { permissions: { location: { status: 'denied' } } });
  const refresh = page.getByTestId('location-banner-stale-action');
  await refresh.click();
  await expect(page.getByTestId('location-settings')).toBeVisible();
  await page.goBack();

  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.clock.fastForward('00:31');
  await page.route('**/location/me', (route) => held.then(() => route.continue()));
  const asked = page.waitForRequest('**/location/me');
  await refresh.click();
  await asked;
  await page.getByTestId('tab-home').click();
  const answered = page.waitForResponse('**/location/me');
  answer();
  await answered;
  await page.clock.runFor(1_000);
  await expect(page).toHaveURL('/home');
});

test('who has not been asked for the position yet finds its switch off, and is asked by it', async ({
  page,
  arrive,
}) => {
  const me = await arrive(['kaveh'], {
    permissions: { location: { status: 'undetermined' } },
    location: TEHRAN,
  });
  await page.getByTestId('nearby-city').click();
  const position = page.getByTestId('location-sort');
  await expect(position).toHaveAttribute('aria-checked', 'false');
  await position.click();
  await page.getByTestId('perm-continue').click();
  await expect(position).toHaveAttribute('aria-checked', 'true');
  await expect.poll(async () => (await me.as('GET', '/location/me')).source).toBe('device');
  await page.getByTestId('location-manual-city').click();
  await page.getByTestId('city-search').fill('Isfahan');
  await page.getByTestId('city-41').click();
  await expect(position).toHaveAttribute('aria-checked', 'false');
});

test('location settings move both tabs, and end the use of the phone’s position', async ({
  page,
  arrive,
}) => {
  const me = await arrive(['kaveh', 'mohsen'], {
    permissions: { location: { status: 'granted', precise: false } },
    location: { ...TEHRAN, accuracy: 2_000 },
  });
  const back = page.getByTestId('back').last();
  await expect(page.getByTestId('nearby-city')).toHaveText('Tehran');
  await page.getByTestId('tab-discover').click();
  await page.getByTestId('perm-not-now').click();
  await expect(firstCard(page)).toHaveAttribute('data-testid', 'card-kaveh');
  await page.getByTestId('tab-nearby').click();
  await page.getByTestId('nearby-city').click();

  const precision = page.getByTestId('location-precision');
  await expect(precision).toContainText('Your phone gives approximate only');
  await precision.click();
  await page.getByTestId('perm-continue').click();
  await expect(precision).not.toContainText('Your phone gives approximate only');

  await page.getByTestId('location-sort').click();
  await expect.poll(async () => (await me.as('GET', '/location/me')).source).toBe('city');
  await page.getByTestId('location-manual-city').click();
  await page.getByTestId('city-search').fill('Isfahan');
  await page.getByTestId('city-41').click();
  await expect(page.getByTestId('location-manual-city')).toContainText('Isfahan');
  await back.click();
  await expect(page.getByTestId('nearby-city')).toHaveText(/Isfahan.*manual city/);
  await page.getByTestId('tab-discover').click();
  await expect(firstCard(page)).toHaveAttribute('data-testid', 'card-mohsen');

  await page.getByTestId('tab-nearby').click();
  await page.getByTestId('nearby-city').click();
  await page.getByTestId('location-sort').click();
  await back.click();
  // The phone is still in Tehran.
  await page.getByTestId('nearby').getByTestId('location-banner-moved-action').click();
  await expect(page.getByTestId('nearby-city')).toHaveText('Tehran');
});

test('in a low window, beside another app, the people come without a map', async ({
  page,
  phone,
  account,
}) => {
  await page.setViewportSize({ width: 412, height: 400 });
  await phone({ account: await account({ filled: true }) });
  await page.goto('/nearby');
  await expect(page.getByTestId('nearby-person-0')).toBeVisible();
});
