import type { Page, Route } from '@playwright/test';

import { expect, simulate, tapTwice, test as base, type Account } from './fixtures';

const WOMEN = ['mina', 'dorsa', 'zohreh', 'niloufar'];

interface Table {
  me: Account;
  /** Where the right one stands among the faces. */
  right: (game: 'glance' | 'said') => Promise<number>;
  as: (id: string, method: string, path: string, body?: object) => Promise<any>;
}

const test = base.extend<{ sit: (wish?: object, admirers?: string[], people?: string[]) => Promise<Table> }>({
  sit: async ({ phone, account, service }, provide) =>
    provide(async (wish = {}, admirers = ['dorsa'], people = WOMEN) => {
      const me = await account({ gender: 'man', verified: true, ...wish });
      const { memberId } = me;
      const as: Table['as'] = async (id, method, path, body) =>
        (await service.control(`/as/${id}`, { method, path, body })).body;
      // No round hides those who have signed up here, and none takes more people than it leaves.
      const friends = await Promise.all(WOMEN.map(() => account({ verified: true })));
      await service.control('/deck', {
        memberId,
        only: [...people, ...friends.map((friend) => friend.memberId)],
      });
      for (const id of admirers) await as(id, 'POST', `/discover/${memberId}/like`, {});
      await service.control('/play', { memberId, glance: admirers.length > 0, said: true });
      await phone({ lang: 'en', account: me });
      return {
        me,
        as,
        async right(game) {
          const answer = (await service.control(`/play/${memberId}`))[game];
          const { candidates } = await as(memberId, 'GET', `/play/${game}`);
          return candidates.findIndex(({ id }: { id: string }) => id === answer);
        },
      };
    }),
});

async function guess(page: Page, index: number) {
  await page.getByTestId(`j8-glance-face-${index}`).click();
  await page.getByTestId('j8-glance-pick').click();
}

test('at the end of the deck a right guess opens a conversation, in which the first line stands once', async ({
  page,
  sit,
  service,
}) => {
  const { me, as, right } = await sit();
  for (const { id } of (await as(me.memberId, 'GET', '/discover/deck')).cards)
    await as(me.memberId, 'POST', `/discover/${id}/pass`, {});
  await page.goto('/discover');
  await page.getByTestId('glance-later').click();
  await page.getByTestId('j8-feed-end-game-play').click();
  await expect(page.getByTestId('j8-glance-pick')).toBeDisabled();

  // The guess counts, but its answer doesn't arrive.
  await service.control('/faults', { path: '/play/glance/*/guess', failure: 'empty' });
  await guess(page, await right('glance'));
  await expect(page.getByRole('alert')).toBeVisible();
  await page.getByTestId('j8-glance-pick').click();
  await expect(page.getByTestId('j8-glance-win')).toContainText(/You got it.*درسا/);

  await page.getByTestId('j8-glance-hello').click();
  await page.getByTestId('j8-glance-first-line').click();
  const line = page.getByTestId('j8-glance-line');
  await line.fill('  ');
  await expect(page.getByTestId('j8-glance-line-send')).toBeDisabled();
  await line.fill('Don’t be stupid');
  await page.getByTestId('j8-glance-line-send').click();
  await page.getByTestId('j8-glance-tone-edit').click();
  await line.fill(' Is that your own garden? ');
  const lose = (route: Route) => route.fetch().then(() => route.abort());
  await page.route('**/opening-line', lose, { times: 1 });
  const lost = page.waitForEvent('requestfailed');
  await page.getByTestId('j8-glance-line-send').click();
  await lost;
  await page.getByTestId('j8-glance-line-send').click();
  await expect(page.getByTestId('j8-glance-line-sent')).toHaveText('Is that your own garden?');

  await page.getByTestId('j8-glance-back').click();
  await expect(page).toHaveURL('/discover');
  // The other three are in the deck again.
  await expect(page.getByTestId(/^card-(mina|zohreh|niloufar)$/).first()).toBeVisible();
  const [{ id }] = await as(me.memberId, 'GET', '/chat/threads');
  await page.goto(`/chat/${id}`);
  await expect(page.getByTestId('j5-thread').getByText('Is that your own garden?')).toHaveCount(1);
  const { items } = await as(me.memberId, 'GET', `/chat/threads/${id}/messages`);
  expect(items.filter(({ authorId }: { authorId: string }) => authorId === me.memberId)).toHaveLength(1);
});

test('a wrong guess reveals nobody and stays on screen, until the member asks for the next round', async ({
  page,
  sit,
}) => {
  const { me, as, right } = await sit({}, ['dorsa', 'mina'], [...WOMEN, 'sara', 'shirin']);
  await page.goto('/games/glance');
  await page.getByTestId('j8-glance-face-3').waitFor();
  const names = () => page.getByRole('radio').evaluateAll((all) => all.map((one) => one.ariaLabel));
  const faces = await names();
  // By the time the result shows, the service has another round.
  const wrong = ((await right('glance')) + 1) % 4;
  const readAnew = page.waitForResponse(/play\/glance$/);
  await guess(page, wrong);
  await readAnew;
  await expect(page.getByTestId('j8-glance-wrong')).toBeVisible();
  expect(await names()).toEqual(faces);
  expect(await as(me.memberId, 'GET', '/chat/threads')).toEqual([]);

  await page.getByTestId('j8-glance-next').click();
  await expect(page.getByText('Someone else glanced at you too. Guess again.')).toBeVisible();
  await page.getByTestId('j8-glance-skip').click();
  await expect(page).toHaveURL('/discover');

  // Without a round there are tips; one that has been followed takes the member nowhere else.
  await as(me.memberId, 'POST', '/me/hints/j2.verified_seen', {});
  await page.goto('/games/glance');
  const opened = page.waitForURL(/verification/);
  await page.getByTestId('j8-tip-verified').click();
  await opened;
  await expect(page).toHaveURL('/games/glance');
  await expect(page.getByTestId('j8-tip-verified')).toBeVisible();
});

test('a round that has closed gives way without a word; the unverified may guess, but not write', async ({
  page,
  sit,
}) => {
  const { me, as, right } = await sit({ verified: false }, ['dorsa', 'mina'], [...WOMEN, 'sara', 'shirin']);
  await page.goto('/games/glance');
  await page.getByTestId('j8-glance-face-0').click();
  const { candidates } = await as(me.memberId, 'GET', '/play/glance');
  await as(candidates[1].id, 'POST', `/discover/${me.memberId}/block`, {});
  await page.getByTestId('j8-glance-pick').click();
  await expect(page.getByTestId('j8-glance-pick')).toBeDisabled();
  await expect(page.getByRole('alert')).toHaveCount(0);

  await guess(page, await right('glance'));
  await page.getByTestId('j8-glance-hello').click();
  await page.getByTestId('j8-glance-first-line').click();
  await expect(page.getByTestId('j2b-sheet')).toBeVisible();
  await expect(page.getByTestId('j8-glance-line')).toHaveCount(0);
});

test('the second of two taps skips nothing that the first has brought', async ({ page, sit }) => {
  const { me, as, right } = await sit({}, ['dorsa', 'mina'], [...WOMEN, 'sara', 'shirin']);
  await page.goto('/games/glance');
  await page.getByTestId('j8-glance-face-3').waitFor();
  await page.getByTestId(`j8-glance-face-${((await right('glance')) + 1) % 4}`).click();
  await tapTwice(page, 'j8-glance-pick');
  // Whatever the second tap had begun would be there by the time the button takes another one.
  await page.getByTestId('j8-glance-next').click({ trial: true });
  await expect(page.getByTestId('j8-glance-wrong')).toBeVisible();

  await page.goto('/games/said');
  await tapTwice(page, 'j8-said-skip');
  await page.getByTestId('j8-said-skip').click({ trial: true });
  expect(await as(me.memberId, 'GET', '/play/said')).toMatchObject({ left: 2 });
});

test('three lines a day: the author gets a note, which outlives a failure', async ({
  page,
  sit,
  service,
}) => {
  const { right } = await sit({}, []);
  await simulate(page, { fontScale: 2 });
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/games/said');
  await page.getByTestId('j8-said-face-2').waitFor();
  const author = await right('said');
  const name = await page.getByRole('radio').nth(author).getAttribute('aria-label');
  await page.getByTestId(`j8-said-face-${(author + 1) % 3}`).click();
  await expect(page.getByTestId('j8-said-result')).toContainText(`${name}`);
  await expect(page.getByTestId('j8-said-result')).toBeInViewport({ ratio: 1 });

  await page.getByTestId('j8-said-interest').click();
  await expect(page.getByTestId('j8-said-send')).toBeDisabled();
  await page.getByTestId('j8-said-note').fill('I wish I had.');
  await service.control('/faults', { path: '/discover/*/like', status: 503, times: 3 });
  await page.getByTestId('j8-said-send').click();
  await page.getByTestId('toast-action').waitFor();
  await page.getByTestId('j8-said-note').fill('I wish I had said that.');
  await expect(page.getByTestId('toast-action')).toHaveCount(0, { timeout: 1_000 });
  await page.getByTestId('j8-said-send').click();
  await page.getByTestId('toast-action').click();
  await page.getByTestId('toast-action').waitFor();
  // Sent by the button, it leaves nothing to be tried again.
  await page.getByTestId('j8-said-send').click();
  await expect(page.getByTestId('j8-said-note')).toHaveCount(0);
  await expect(page.getByTestId('toast-action')).toHaveCount(0, { timeout: 1_000 });
  const sent = (await service.control('/arrivals?path=/discover/')).at(-1);
  expect(sent.body).toEqual({ note: 'I wish I had said that.' });
});

test('a skipped round that is offered again can be played, and a win needs no person in its answer', async ({
  page,
  sit,
}) => {
  const { right } = await sit();
  let arrive = () => {};
  const held = new Promise<void>((resolve) => (arrive = resolve));
  await page.route('**/play/glance/*/skip', (route) =>
    held.then(() => route.fulfill({ json: { next: true } })),
  );
  await page.route('**/play/glance/*/guess', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), person: null } });
  });
  await page.goto('/games/glance');
  await page.getByTestId('j8-glance-skip').click();
  // A guess meanwhile would lose its result to the next round.
  await page.getByTestId('j8-glance-face-0').click();
  await expect(page.getByTestId('j8-glance-pick')).toBeDisabled();
  arrive();
  await expect(page.getByText('Someone else glanced at you too. Guess again.')).toBeVisible();
  await guess(page, await right('glance'));
  await expect(page.getByTestId('j8-glance-win')).toContainText(/You got it.*درسا/);
});
