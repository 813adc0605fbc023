import type { Page } from '@playwright/test';

import { expect, simulate, tapTwice, test as base, type Account } from './fixtures';

/** Men of Tehran between 24 and 34, and then of every age. */
const YOUNG = ['kaveh', 'milad', 'shayan', 'hamed', 'pouya', 'kian', 'iman'];
const MEN = [...YOUNG, 'omid', 'nader', 'siavash', 'farhad', 'shahin', 'reza'];
const ANY_AGE = { ageMin: 18, ageMax: 99, see: ['man'] };

interface Discovering {
  /** A verified member who comes across just these people, and knows the first hint. */
  member: (only: string[], wish?: Record<string, unknown>) => Promise<Account>;
  as: (id: string, method: string, path: string, body?: unknown) => Promise<unknown>;
  /** What the member has sent about people, as "POST kaveh/pass". */
  answersOf: (account: Account) => Promise<string[]>;
}

const test = base.extend<Discovering>({
  as: ({ service }, provide) =>
    provide((id, method, path, body) => service.control(`/as/${id}`, { method, path, body })),
  member: ({ account, service, as }, provide) =>
    provide(async (only, wish) => {
      const made = await account({ verified: true, locale: 'en', ...wish });
      await service.control('/deck', { memberId: made.memberId, only });
      await as(made.memberId, 'POST', '/me/hints/discover.scroll');
      return made;
    }),
  answersOf: ({ service }, provide) =>
    provide(async ({ memberId }) => {
      const arrivals =
        await service.control<{ memberId: string; method: string; path: string; status: number }[]>(
          '/arrivals?path=/discover/',
        );
      return arrivals
        .filter(
          (each) => each.memberId === memberId && each.status === 200 && /\/(like|pass)$/.test(each.path),
        )
        .map(({ method, path }) => `${method} ${path.replace('/discover/', '')}`);
    }),
});

/** How far below the top of the feed the view begins. */
const offsetOf = (page: Page, testID: string) =>
  page.evaluate((id) => {
    const topOf = (name: string) =>
      document.querySelector(`[data-testid="${name}"]`)?.getBoundingClientRect().top;
    return Math.abs(Math.round((topOf(id) ?? Infinity) - (topOf('feed') ?? 0)));
  }, testID);

const shows = (page: Page, person: string) =>
  expect.poll(() => offsetOf(page, `card-${person}`), `${person} from the top`).toBe(0);

/** Turns the wheel, and waits for the feed to rest, until the view has come to the upper half of the screen. */
async function wheelTo(page: Page, testID: string) {
  const feed = page.getByTestId('feed');
  await page.mouse.move(8, 400);
  while ((await offsetOf(page, testID)) > 320) {
    const from = await feed.evaluate(({ scrollTop }) => scrollTop);
    await page.mouse.wheel(0, 240);
    const seen = [from];
    const rests = async () => {
      seen.unshift(await feed.evaluate(({ scrollTop }) => scrollTop));
      // At its end it goes no further until what comes next is drawn.
      return seen[0] === seen[2] && (seen[0] > from || seen.length > 15);
    };
    await expect.poll(rests, { intervals: [100], message: `the way to ${testID}` }).toBe(true);
  }
}

test('two members like each other, and both have their moment', async ({
  page,
  phone,
  otherPhone,
  member,
  service,
}) => {
  const he = await member([], { gender: 'man', firstName: 'Dariush', filled: true });
  const she = await member([he.memberId], { firstName: 'نسیم' });
  await service.control('/deck', { memberId: he.memberId, only: [she.memberId] });
  await phone({ lang: 'fa', account: she });
  const his = await otherPhone({ lang: 'en', account: he, prefs: { appearance: 'dark' } });
  await Promise.all([page.goto('/discover'), his.goto('/discover')]);
  await shows(his, she.memberId);

  await page.getByTestId('interested').click();
  await expect(page.getByTestId('feed-end')).toBeVisible();
  await expect(page.getByTestId('interested')).toHaveCount(0);

  // Those who come later show up by themselves.
  for (const only of [['kaveh'], ['kaveh', 'milad']]) {
    await wheelTo(page, 'feed-end');
    await service.control('/deck', { memberId: she.memberId, only });
    await service.control('/notices', { memberId: she.memberId, kind: 'new_people_intention' });
    await shows(page, only.at(-1)!);
  }

  // He passes by mistake, and gets a second glance in place of the undo.
  await his.getByTestId('not-now').click();
  await expect(his.getByTestId('sg-notice')).toContainText('had shown interest in you');
  await his.getByTestId('sg-undo').click();
  await expect(his.getByTestId('mutual')).toBeVisible();
  await expect(page.getByTestId('mutual')).toBeVisible();
  await expect(page.getByTestId('notice-banner')).toBeHidden({ timeout: 1_000 });

  await Promise.all([page.getByTestId('say-hello').click(), his.getByTestId('say-hello').click()]);
  await expect(page).toHaveURL(/\/chat\/t_/);
  await expect(his).toHaveURL(page.url());
});

test('a match that is made behind the lock has its moment once the member is back', async ({
  page,
  phone,
  member,
  as,
}) => {
  await page.clock.install();
  const me = await member(YOUNG);
  await as(me.memberId, 'POST', '/discover/omid/like', {});
  await phone({ lang: 'en', account: me, prefs: { quickSignIn: true } });
  await simulate(page, { biometrics: {} });
  await page.goto('/discover');
  await shows(page, 'kaveh');
  // The phone knows its member only once the match has come.
  await page.evaluate(() => {
    const own = globalThis as unknown as { quorelSim: object; unlock: () => void };
    const result = new Promise((answer) => (own.unlock = () => answer({ success: true })));
    Object.assign(own.quorelSim, { biometrics: { result } });
  });

  await simulate(page, { phase: 'background' });
  await page.clock.fastForward('05:00');
  const heard: unknown[] = [];
  page.on('websocket', (socket) => socket.on('framereceived', ({ payload }) => heard.push(payload)));
  await simulate(page, { phase: 'active' });
  await expect.poll(() => heard.join()).toContain('sid');
  await as('omid', 'POST', `/discover/${me.memberId}/like`, {});
  await expect.poll(() => heard.join()).toContain('"mutual"');
  await expect(page.getByTestId('j7-relock')).toBeVisible();
  await expect(page.getByTestId('mutual')).toHaveCount(0);
  await page.evaluate(() => (globalThis as unknown as { unlock: () => void }).unlock());
  await expect(page.getByTestId('j7-relock')).toBeHidden();
  await expect(page.getByTestId('mutual')).toContainText('Omid');
});

test('the bar acts on whoever is on screen, and no card is lost when something fails', async ({
  page,
  phone,
  member,
  service,
  answersOf,
}) => {
  const me = await member(YOUNG);
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  await expect(page.getByTestId('full-bleed')).toContainText('33');
  await wheelTo(page, 'card-milad');
  await shows(page, 'milad');

  await page.getByTestId('not-now').click();
  await shows(page, 'shayan');
  await page.getByTestId('undo').click();
  await shows(page, 'milad');

  await service.control('/faults', {
    path: '/discover/milad/pass',
    status: 500,
    code: 'unknown',
    delayMs: 600,
  });
  await page.getByTestId('not-now').click();
  await expect(page.getByRole('alert').filter({ hasText: 'QRL-' })).toBeVisible();
  await shows(page, 'milad');

  await service.control('/faults', { path: '/discover/milad/like', status: 503, code: 'busy' });
  await page.getByTestId('card-milad').getByTestId('card-photos-interest').click();
  await page.getByTestId('toast-action').click();
  await shows(page, 'shayan');

  // Answered on their own screen, or blocked: the next one shows from the top, however far the last was read.
  await page.mouse.move(8, 400);
  await page.mouse.wheel(0, 20);
  await expect.poll(() => offsetOf(page, 'card-shayan')).toBeGreaterThan(0);
  await page.getByTestId('card-shayan').getByTestId('card-name').dispatchEvent('click');
  await page.getByTestId('person').getByTestId('not-now').click();
  await expect(page).toHaveURL('/discover');
  await shows(page, 'hamed');
  await page.getByTestId('card-hamed').getByTestId('card-report').click();
  await page.getByTestId('report-block').click();
  await page.getByTestId('block-confirm').click();
  await expect(page.getByTestId('card-hamed')).toHaveCount(0);

  await page.getByTestId('tab-discover').click();
  await shows(page, 'kaveh');
  expect(await answersOf(me)).toEqual([
    'POST milad/pass',
    'DELETE milad/pass',
    'POST milad/like',
    'POST shayan/pass',
  ]);
});

test('games take their turn among the people, and a banner moves nobody', async ({
  page,
  context,
  phone,
  member,
  service,
}) => {
  const me = await member(YOUNG);
  await service.control('/play', { memberId: me.memberId, said: true });
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  for (const person of YOUNG.slice(0, 3)) {
    await shows(page, person);
    await page.getByTestId('not-now').click();
  }
  await expect(page.getByTestId('j8-said-card')).toBeInViewport();
  await expect(page.getByTestId('interested')).toBeDisabled();

  await wheelTo(page, 'card-hamed');
  await shows(page, 'hamed');
  await context.setOffline(true);
  await expect(page.getByTestId('discover').getByText(/You’re offline/)).toBeVisible();
  await shows(page, 'hamed');
  await context.setOffline(false);

  await wheelTo(page, 'j8-tot-card');
  await tapTwice(page, 'j8-tot-card-pass');
  await expect(page.getByTestId('j8-tot-card')).toHaveCount(0);
  // Whoever stands there next has not been passed too.
  await page.getByTestId('not-now').click({ trial: true });
  await shows(page, 'kian');
});

test('Discover that was opened offline loads once the phone is online', async ({
  page,
  context,
  phone,
  member,
}) => {
  await phone({ lang: 'en', account: await member(['kaveh']) });
  await page.goto('/home');
  await expect(page.getByTestId('tab-discover')).toBeVisible();
  await context.setOffline(true);
  await page.getByTestId('tab-discover').click();
  await expect(page.getByTestId('j4-feed-error')).toBeVisible();
  await context.setOffline(false);
  await shows(page, 'kaveh');
});

test('whoever answered the same question can be answered also when nobody else is left', async ({
  page,
  phone,
  member,
  service,
  answersOf,
}) => {
  const me = await member(YOUNG);
  await service.control('/deck', { memberId: me.memberId, only: YOUNG, limit: 5 });
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  for (const person of YOUNG.slice(0, 5)) {
    await shows(page, person);
    await page.getByTestId('not-now').click();
  }
  await page.getByTestId('j8-tot-card-like').click();
  await expect.poll(() => answersOf(me)).toContainEqual(expect.stringMatching(/^POST (kian|iman)\/like$/));
});

test('a member who waits at the end for the next page meets its first person', async ({
  page,
  phone,
  member,
  service,
  as,
}) => {
  const me = await member(['kaveh']);
  await as(me.memberId, 'POST', '/filters', ANY_AGE);
  await service.control('/faults', { path: '/discover/deck', status: 422, code: 'refused' });
  await service.control('/faults', { path: '/discover/deck', query: 'held=kaveh', status: 500, times: 2 });
  await phone({ lang: 'fa', account: me });
  await page.goto('/discover');
  await page.getByTestId('network-retry').click();
  await shows(page, 'kaveh');

  await wheelTo(page, 'j4-feed-error');
  await service.control('/deck', { memberId: me.memberId, only: MEN });
  await page.getByTestId('network-retry').click();
  await shows(page, 'milad');
});

test('a member at whose end maintenance began meets the next person once it is over', async ({
  page,
  phone,
  member,
  service,
}) => {
  const me = await member(['kaveh']);
  await service.control('/faults', { path: '/discover/deck', query: 'held=kaveh', status: 500, times: 2 });
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  await wheelTo(page, 'j4-feed-error');
  await service.control('/system', { maintenance: { until: null } });
  await page.getByTestId('network-retry').click();
  await expect(page.getByTestId('gate-maintenance')).toBeVisible();

  await service.control('/deck', { memberId: me.memberId, only: YOUNG });
  await service.control('/system', {});
  await simulate(page, { phase: 'background' });
  await simulate(page, { phase: 'active' });
  await shows(page, 'milad');
});

test('preferences change who comes, and every end of the deck has its way on', async ({
  page,
  phone,
  member,
  service,
}) => {
  await page.clock.install({ time: '2026-03-10T02:20:00Z' });
  await service.control('/clock', { at: '2026-03-10T02:20:00Z' });
  const me = await member(['mohsen', 'nader']);
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  await page.getByTestId('expand-only-near').click();
  await page.getByTestId('end-preferences').click();

  // From 24–34 to 50–99: the upper thumb first, and past the end.
  await page.getByTestId('age-range').hover();
  const track = (await page.getByTestId('age-range').boundingBox())!;
  const xOf = (age: number) => track.x + 10 + ((age - 18) / 81) * (track.width - 20);
  for (const [from, to] of [
    [34, 106],
    [24, 50],
  ]) {
    await page.mouse.move(xOf(from), track.y + 22);
    await page.mouse.down();
    await page.mouse.move(xOf(to), track.y + 22, { steps: 20 });
    await page.mouse.up();
  }
  await expect(page.getByTestId('age-value')).toContainText('50–99');
  await service.control('/faults', { path: '/filters', method: 'POST', status: 500, code: 'unknown' });
  await page.getByTestId('prefs-apply').click();
  await expect(page.getByRole('alert').filter({ hasText: 'QRL-' })).toBeVisible();
  await page.getByTestId('prefs-apply').click();
  await shows(page, 'nader');

  await page.getByRole('button', { name: 'Filters — changed' }).click();
  // What isn't applied yet outlasts a look at the further filters, and is saved with them.
  await page.getByTestId('goal-friendship').click();
  await page.getByTestId('prefs-advanced').click();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('goal-friendship')).toBeChecked();
  await page.getByTestId('prefs-advanced').click();
  await page.getByTestId('about-adv-row-religions').click();
  await page.getByTestId('about-adv-religions-zoroastrian').click();
  await page.getByTestId('about-adv-apply').click();
  await page.getByTestId('reset-filters').waitFor();
  const { body: saved } = await service.control(`/as/${me.memberId}`, { method: 'GET', path: '/filters' });
  expect(saved).toMatchObject({ ageMin: 50, goals: ['friendship'], religions: ['zoroastrian'] });
  await page.getByTestId('reset-filters').click();

  await service.control('/deck', { memberId: me.memberId, limit: 0 });
  await page.getByTestId('expand-continue').click();
  await expect(page.getByTestId('feed-end-limit')).toContainText(/today at .?6.? .?am/);
  await service.control('/deck', { memberId: me.memberId, limit: 5 });
  await page.clock.fastForward('11:00');
  await shows(page, 'mohsen');
});

test('what was changed before the further filters brings other people too when it is applied there', async ({
  page,
  phone,
  member,
}) => {
  await phone({ lang: 'en', account: await member(YOUNG) });
  await page.goto('/discover');
  await shows(page, 'kaveh');
  await page.getByTestId('filters').click();
  await page.getByTestId('goal-unsure').click();
  await page.getByTestId('prefs-advanced').click();
  await page.getByTestId('about-adv-apply').click();
  await shows(page, 'kian');
});

test('preferences that were opened on a dead line can be applied once it is back', async ({
  page,
  phone,
  member,
}) => {
  const filters = '**/v1/filters';
  await phone({ lang: 'en', account: await member(YOUNG) });
  await page.route(filters, (route) => route.abort());
  await page.goto('/discover');
  await shows(page, 'kaveh');
  await page.getByTestId('filters').click();
  await page.getByTestId('goal-unsure').click();
  // Opening them has asked three times.
  await page.waitForTimeout(4_000);
  await page.unroute(filters);
  await page.getByTestId('prefs-apply').click();
  await shows(page, 'kian');
});

test('the day’s limit gives way once a new day has begun, however the phone missed that', async ({
  page,
  context,
  phone,
  member,
  service,
}) => {
  const itIs = async (at: string) => {
    await service.control('/clock', { at });
    // No timer runs for it, as in a phone that sleeps.
    await page.clock.setSystemTime(at);
  };
  await page.clock.install({ time: '2026-03-10T02:20:00Z' });
  await itIs('2026-03-10T02:20:00Z');
  const me = await member(YOUNG);
  await service.control('/deck', { memberId: me.memberId, limit: 1 });
  await phone({ lang: 'en', account: me });
  await page.goto('/discover');
  await shows(page, 'kaveh');

  // The pass counts for the new day already.
  await service.control('/deck', { memberId: me.memberId, limit: 2 });
  await itIs('2026-03-10T02:31:00Z');
  await page.getByTestId('not-now').click();
  await shows(page, 'milad');

  await page.getByTestId('not-now').click();
  await expect(page.getByTestId('feed-end-limit')).toBeVisible();
  await simulate(page, { phase: 'background' });
  await itIs('2026-03-11T04:00:00Z');
  await simulate(page, { phase: 'active' });
  await shows(page, 'shayan');

  // The line is lost for a moment as the next day begins.
  await wheelTo(page, 'card-hamed');
  await itIs('2026-03-12T02:31:00Z');
  await context.setOffline(true);
  const asked = page.waitForResponse('**/discover/deck*');
  await context.setOffline(false);
  await asked;
  await shows(page, 'hamed');

  await service.control('/deck', { memberId: me.memberId, limit: 0 });
  await page.getByTestId('discover-search').click();
  await page.getByTestId('people-search-field').fill('books');
  await expect(page.getByTestId('people-search-limit')).toBeVisible();
  await simulate(page, { phase: 'background' });
  await service.control('/deck', { memberId: me.memberId, limit: 2 });
  await itIs('2026-03-13T04:00:00Z');
  await simulate(page, { phase: 'active' });
  await expect(page.getByTestId('people-search-limit')).toBeHidden();
});

test('a newcomer is asked about location, then hears who noticed them, and meets two matches in turn', async ({
  page,
  phone,
  account,
  service,
  as,
}) => {
  const me = await account({ verified: true, locale: 'en', filled: true });
  await service.control('/deck', { memberId: me.memberId, only: YOUNG });
  const [{ key }] = (await service.api('GET', '/profile/me', undefined, me.accessToken)).body.prompts;
  await as('iman', 'POST', `/discover/${me.memberId}/like`, { element: { kind: 'prompt', ref: key } });
  await phone({ lang: 'en', account: me, stored: { 'quorel.device/j4.locationSheetShown': 'b:false' } });
  await simulate(page, {
    permissions: { location: { status: 'undetermined', answer: 'granted' } },
    location: { lat: 35.7, lng: 51.42, accuracy: 20 },
  });
  await page.goto('/discover');
  await page.getByTestId('location-allow').click();
  await expect(page.getByTestId('glance-sheet')).toContainText('Your answer');
  await page.getByTestId('glance-later').click();
  await page.getByTestId('hint-got-it').click();

  // Sorted by real distance now: no banner, and the first photo covers the header.
  await expect(page.getByTestId('location-banner-off')).toHaveCount(0);
  await expect(page.getByTestId('card-pouya')).toContainText('Under 5 km');

  for (const id of ['omid', 'nader']) await as(me.memberId, 'POST', `/discover/${id}/like`, {});
  for (const id of ['omid', 'nader']) await as(id, 'POST', `/discover/${me.memberId}/like`, {});
  for (const name of ['Omid', 'نادر']) {
    await expect(page.getByTestId('mutual')).toContainText(name);
    await page.getByTestId('keep-browsing').click();
  }
  await expect(page).toHaveURL('/discover');
});

test('a city that couldn’t be saved is told of, and saved at the second try', async ({
  page,
  phone,
  member,
  service,
  as,
}) => {
  const me = await member(YOUNG);
  await phone({ lang: 'en', account: me, stored: { 'quorel.device/j4.locationSheetShown': 'b:false' } });
  await simulate(page, { permissions: { location: { status: 'undetermined' } } });
  await page.goto('/discover');
  await page.getByTestId('location-type-city').click();
  await service.control('/faults', { path: '/location/city', status: 500, code: 'internal' });
  await page.getByTestId('city-2').click();
  await page.getByTestId('toast-action').click();
  await expect
    .poll(() => as(me.memberId, 'GET', '/location/me'))
    .toMatchObject({ body: { source: 'city', cityId: 2 } });
});

test('whoever leaves before the news has shown is told nothing that is no longer so', async ({
  page,
  phone,
  member,
  service,
  as,
}) => {
  const me = await member(YOUNG, { filled: true });
  const seen = () => service.control<unknown[]>('/arrivals?path=/discover/interested/seen');
  const before = (await seen()).length;
  await as('iman', 'POST', `/discover/${me.memberId}/like`, {});
  await phone({ lang: 'en', account: me });
  let leave = () => {};
  const left = new Promise<void>((resolve) => (leave = resolve));
  await page.route('**/discover/interested', (route) => left.then(() => route.continue()), { times: 1 });
  const asked = page.waitForRequest('**/discover/interested');
  await page.goto('/discover');
  await asked;
  await page.getByTestId('tab-profile').click();
  await expect(page.getByTestId('j7-edit')).toBeVisible();
  const heard = page.waitForResponse('**/discover/interested');
  leave();
  expect((await (await heard).json()).sheet).not.toBeNull();

  await as(me.memberId, 'POST', '/discover/iman/pass', {});
  const again = page.waitForResponse('**/discover/interested');
  await page.getByTestId('tab-discover').click();
  expect(await (await again).json()).toEqual({ sheet: null });
  await expect(page.getByTestId('glance-sheet')).toHaveCount(0);
  expect(await seen()).toHaveLength(before);
});

test('people are found by interest, and opening them counts against the day', async ({
  page,
  phone,
  member,
  service,
  as,
}) => {
  const me = await member(MEN);
  await as(me.memberId, 'POST', '/filters', ANY_AGE);
  await service.control('/deck', { memberId: me.memberId, limit: 4 });
  await phone({ lang: 'fa', account: me });
  await page.goto('/discover');
  await page.getByTestId('discover-search').click();
  await page.getByTestId('people-search-field').fill('کاوه');
  await page.getByTestId('people-search-near-sport').click();

  const rows = page.getByTestId(/^people-search-row-/);
  await expect(rows.first()).toContainText('علاقه');
  const found = await rows.count();

  // Whoever searches on while a person opens isn't taken there.
  const field = page.getByTestId('people-search-field');
  const query = await field.inputValue();
  await service.control('/faults', { path: '/search/people/*/open', delayMs: 1_000 });
  const counted = page.waitForResponse('**/open');
  await rows.first().click();
  await field.fill('');
  await counted;
  await field.fill(query);
  await expect(rows).toHaveCount(found);
  await expect(page.getByTestId('person')).toHaveCount(0);
  await rows.first().click();
  await page.getByTestId('person').getByTestId('card-report').click();
  await page.getByTestId('report-block').click();
  await page.getByTestId('block-confirm').click();
  await expect(rows).toHaveCount(found - 1);
  await rows.first().click();
  await page.getByTestId('person').getByTestId('not-now').click();
  await expect(rows).toHaveCount(found - 2);

  // Whoever has answered a whole page finds the others.
  await page.route('**/search/people?*', async (route) => {
    const answer = await (await route.fetch()).json();
    await route.fulfill({ json: { ...answer, people: answer.people.slice(0, 1) } });
  });
  await page.getByTestId('people-search-field').fill('');
  await page.getByTestId('people-search-recent-0').click();
  await expect(rows).toHaveCount(1);
  const answered = await rows.textContent();
  await rows.click();
  await page.getByTestId('person').getByTestId('not-now').click();
  await expect(rows).not.toHaveText(answered!);

  await service.control('/deck', { memberId: me.memberId, limit: 1 });
  await rows.first().click();
  await expect(page.getByTestId('people-search-limit')).toContainText('۶');

  await page.getByTestId('people-search-field').fill('');
  await page.getByTestId('people-search-recent-0-remove').click();
  await expect(page.getByTestId('people-search-recent-0')).toHaveCount(0);
});

test.afterEach(({ service }) => service.control('/clock', { at: null }));
