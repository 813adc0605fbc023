import type { Locator, Page } from '@playwright/test';

import { tehranDate } from '../service/kit/time';
import { expect, test as base, type Account } from './fixtures';

/** Opens Discover for a verified man whose deck holds these people. */
type OpenDeck = (
  people: string[],
  lang: 'fa' | 'en',
  before?: (me: Account) => Promise<unknown>,
) => Promise<Account>;

const test = base.extend<{ openDeck: OpenDeck }>({
  openDeck: ({ page, account, phone, service }, provide) =>
    provide(async (people, lang, before) => {
      const me = await account({ gender: 'man', verified: true, locale: lang });
      const post = (path: string, body = {}) =>
        service.control(`/as/${me.memberId}`, { method: 'POST', path, body });
      await post('/filters', { ageMin: 18, ageMax: 99, see: ['woman'] });
      await post('/me/hints/discover.scroll');
      await post('/points/presence');
      await service.control('/deck', { memberId: me.memberId, only: people });
      await before?.(me);
      await phone({ lang, account: me });
      await page.goto('/discover');
      await expect(page.getByTestId('full-bleed')).toBeVisible();
      return me;
    }),
});

/** Turns the wheel until this row has the screen. */
async function scrollTo(page: Page, row: Locator) {
  await page.mouse.move(195, 400);
  await expect(async () => {
    const [box, feed] = [
      (await row.count()) && (await row.boundingBox()),
      await page.getByTestId('feed').boundingBox(),
    ];
    const there = box && box.y < feed!.y + feed!.height / 2;
    if (!there) await page.mouse.wheel(0, 500);
    expect(there).toBeTruthy();
  }).toPass({ intervals: [250] });
}

test('in Persian: the next photo comes from the left, and interest names the photo or the reaction', async ({
  page,
  service,
  openDeck,
}) => {
  const me = await openDeck(['mina', 'shirin', 'yasaman'], 'fa');
  const liked = async (id: string) =>
    (await service.control(`/arrivals?path=/discover/${id}/like`)).at(-1)?.body;

  // Mina has changed her photos since the deck came.
  await page.route('**/discover/profiles/mina', async (route) => {
    const card = await (await route.fetch()).json();
    await route.fulfill({ json: { ...card, photos: [card.photos[0], { ...card.photos[0], id: 'new' }] } });
  });
  await page.getByTestId('bleed-name').click();
  await page.getByTestId('person-photos').click();
  await expect(page.getByTestId('viewer').getByRole('img', { name: 'عکس ۱ از ۲' })).toBeVisible();
  await page.getByTestId('viewer-close').click();
  await page.goBack();

  const shirin = page.getByTestId('card-shirin');
  await scrollTo(page, shirin);
  const pager = shirin.getByRole('slider');
  await pager.hover();
  const { y } = (await pager.boundingBox())!;
  const session = await page.context().newCDPSession(page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 80, y: y + 60 }] });
  for (let x = 100; x <= 340; x += 20) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: y + 60 }] });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(pager).toHaveAttribute('aria-valuetext', /۲ از/);
  await shirin.getByTestId('card-photos-interest').click();
  const { body } = await service.control(`/as/${me.memberId}`, {
    method: 'GET',
    path: '/discover/profiles/shirin',
  });
  await expect.poll(() => liked('shirin')).toEqual({ element: { kind: 'photo', ref: body.photos[1].id } });
  await expect(shirin).toHaveCount(0);

  const answer = page.getByTestId('card-yasaman').getByTestId('prompt-talk_all_night');
  // With the answer at the top of a low screen, the whole fan still shows.
  await page.setViewportSize({ width: 390, height: 560 });
  await answer.evaluate((view) => view.scrollIntoView());
  await answer.click({ delay: 600, position: { x: 250, y: 20 } });
  await expect(page.getByTestId('reaction-thanks')).toBeInViewport({ ratio: 1 });
  await page.getByTestId('reaction-warm').click();
  await expect
    .poll(() => liked('yasaman'))
    .toEqual({ element: { kind: 'prompt', ref: 'talk_all_night', reaction: 'warm' } });
});

test('a card’s facts keep to two lines at every width, until all are asked for', async ({
  page,
  openDeck,
}) => {
  await openDeck(['mina', 'shirin'], 'en');
  const card = page.getByTestId('card-shirin');
  const chips = card.getByTestId('about-chips-card');
  const more = chips.getByTestId('about-chips-more');
  const height = async () => (await chips.boundingBox())!.height;

  await page.setViewportSize({ width: 900, height: 844 });
  await scrollTo(page, card);
  await expect(more).toHaveCount(0);
  const all = await chips.innerText();

  await page.setViewportSize({ width: 300, height: 844 });
  await expect(more).toBeVisible();
  expect(await height()).toBeLessThan(100);
  await more.click();
  await expect.poll(() => chips.innerText()).toBe(all);
  expect(await height()).toBeGreaterThan(100);
});

test('a birthday greeting outlasts a failure, and its points fly into the chip', async ({
  page,
  account,
  service,
  openDeck,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const her = await account({
    firstName: 'Nasim',
    verified: true,
    // Her day in this calendar isn't always the same in the other.
    locale: 'en',
    birthDate: `1996${tehranDate(Date.now()).slice(4)}`,
  });
  await openDeck(['mina', her.memberId, 'shirin'], 'en');
  const card = page.getByTestId(`card-${her.memberId}`);
  await scrollTo(page, card);
  await expect(card.getByTestId('j8-pill-birthday')).toBeVisible();

  await page.getByTestId('interested').click();
  const [note, send] = [page.getByTestId('j8-note-input'), page.getByTestId('j8-note-send')];
  await expect(note).toHaveValue('Happy birthday, Nasim.');
  await note.fill('   ');
  await expect(page.getByTestId('j8-note-own')).toBeChecked();
  await expect(send).toBeDisabled();
  await note.fill('Many happy');

  const path = `/discover/${her.memberId}/like`;
  await service.control('/faults', { path, status: 503, times: 2, delayMs: 500 });
  const again = page.getByRole('button', { name: 'Try again' });
  await send.click();
  // What is on its way can't be exchanged.
  await page.getByTestId('j8-note-preset').click({ force: true });
  await expect(again).toBeVisible();
  await expect(note).toHaveValue('Many happy');
  await note.fill('  Many happy returns! ');
  await expect(again).toHaveCount(0, { timeout: 1_000 });
  await send.click();
  const flown = page.getByTestId('earn-ride').waitFor({ state: 'attached' });
  await again.click();
  await flown;
  await expect(page.getByTestId('points-chip')).toHaveAccessibleName(/120/);
  await expect(card).toHaveCount(0);
  expect((await service.control(`/arrivals?path=${path}`)).at(-1).body).toEqual({
    note: 'Many happy returns!',
  });
});

test('games among the people: the bar acts on the person who was answered', async ({
  page,
  account,
  service,
  openDeck,
}) => {
  // Empty profiles are the quickest to scroll past.
  const others = await Promise.all(Array.from({ length: 4 }, () => account({ verified: true })));
  const people = ['mina', ...others.map(({ memberId }) => memberId), 'dorsa'];
  await openDeck(people, 'en', ({ memberId }) => service.control('/play', { memberId, said: true }));
  await scrollTo(page, page.getByTestId('j8-said-card'));
  await page.getByTestId('j8-said-card-later').click();
  await expect(page.getByTestId('j8-said-card')).toHaveCount(0);

  await scrollTo(page, page.getByTestId('j8-tot-card'));
  await service.control('/faults', {
    path: '/play/tot/someone',
    method: 'POST',
    status: 500,
    code: 'internal',
  });
  await page.getByTestId('j8-tot-card-tea').click();
  await expect(page.getByText(/QRL-/).first()).toBeVisible();
  await page.getByTestId('j8-tot-card-coffee').click();
  await expect(page.getByTestId('j8-tot-card-reveal')).toContainText(/said/);

  await page.getByTestId('j8-tot-card-like').click();
  await expect(page.getByTestId('mutual')).toContainText('درسا');
  await page.getByTestId('keep-browsing').click();
  await expect(page.getByTestId('j8-tot-card')).toHaveCount(0);
  await expect(page.getByTestId('card-dorsa')).toHaveCount(0);
});
