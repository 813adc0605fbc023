import { expect, test } from './fixtures';

const PICKS = ['tea', 'mountains', 'books', 'early', 'nature'];

test('five answers lead from the hub to people who answered alike, but only once they are saved', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ gender: 'man', verified: true });
  await service.control('/deck', { memberId: me.memberId, only: ['farzaneh', 'dorsa', 'mina'] });
  const asMe = (method: string, path: string, body?: object) =>
    service.control(`/as/${me.memberId}`, { method, path, body });
  await asMe('POST', '/filters', { ageMin: 18, ageMax: 99, see: ['woman'] });
  await phone({ lang: 'fa', account: me, prefs: { appearance: 'dark' } });
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto('/games');
  await expect(page.getByTestId('j8-hub-tot-status')).toHaveText('هنوز جواب ندادی');
  await page.getByTestId('j8-hub-tot').click();

  // The second of two fast taps doesn't count.
  const sides = page.getByRole('radiogroup').getByRole('radio');
  await sides.first().waitFor();
  await sides.evaluateAll((both) =>
    both.forEach((side) => side.dispatchEvent(new MouseEvent('click', { bubbles: true }))),
  );
  await service.control('/faults', { path: '/play/tot', method: 'PUT', status: 503 });
  for (const pick of PICKS.slice(1)) await page.getByTestId(`j8-tot-${pick}`).click();
  await expect(page.getByTestId('j8-tot-retry')).toBeVisible();
  await expect(page.getByTestId('j8-tot-result')).toHaveCount(0);
  expect((await asMe('GET', '/play/tot')).body.answers).toEqual({});

  // The next try arrives, and only its answer gets lost.
  await page.route(
    '**/play/tot',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await page.getByTestId('j8-tot-retry').click();
  const faces = page.getByTestId(/^j8-tot-face-/);
  await expect(faces).toHaveCount(2);
  expect(Object.values((await asMe('GET', '/play/tot')).body.answers)).toEqual(PICKS);

  const name = await faces.first().getAttribute('aria-label');
  await faces.first().click();
  await expect(page).toHaveURL(/\/person\/(mina|farzaneh)$/);
  await expect(page.getByText(name ?? '?').last()).toBeVisible();
  const who = page.url().split('/').at(-1);
  await service.control(`/as/${who}`, {
    method: 'POST',
    path: `/discover/${me.memberId}/block`,
    body: {},
  });
  await page.goBack();
  await expect(faces).toHaveCount(1);
  await page.getByTestId('game-close').click();
  await expect(page.getByTestId('j8-hub-tot-status')).toHaveText('جواب دادی — نتیجه رو ببین');

  // The own preview says that they can be changed, and where.
  await page.goto('/profile/preview');
  const shown = page.getByTestId('j8-tot-answers');
  await expect(shown).toContainText('چای');
  await page.getByTestId('edit-tabs').getByText('ویرایش').click();
  await page.getByTestId('edit-tot').click();
  for (const pick of ['coffee', ...PICKS.slice(1)]) await page.getByTestId(`j8-tot-${pick}`).click();
  await page.getByTestId('j8-tot-result').waitFor();
  await page.getByTestId('game-close').click();
  await page.getByTestId('edit-tabs').getByText('پیش‌نمایش').click();
  await expect(shown).toContainText('قهوه');
});

test('a profile that was read before names nothing as alike that no longer is', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true, filled: true });
  const { memberId: peer } = await account({ gender: 'man', filled: true });
  const { threadId } = await service.control('/threads', { members: [me.memberId, peer] });
  const answers = { tea_coffee: 'tea' };
  for (const id of [me.memberId, peer])
    await service.control(`/as/${id}`, { method: 'PUT', path: '/play/tot', body: { answers } });
  await phone({ lang: 'en', account: me });
  await page.goto('/home');
  async function open() {
    await page.getByTestId('tab-home').click();
    await page.getByTestId(`j5-row-${threadId}`).click();
    await page.getByTestId('j5-peer').click();
    await page.getByTestId('person-photos').waitFor();
  }
  const alike = page.getByTestId('j8-tot-both');
  await open();
  await expect(alike).toContainText('tea');

  await page.goBack();
  await page.goBack();
  await page.getByTestId('tab-profile').click();
  await page.getByTestId('j7-edit').click();
  await page.getByTestId('edit-tot').click();
  for (const pick of ['coffee', ...PICKS.slice(1)]) await page.getByTestId(`j8-tot-${pick}`).click();
  await page.getByTestId('j8-tot-result').waitFor();
  await page.getByTestId('game-close').click();
  await page.goBack();
  await open();
  await expect(alike).toHaveCount(0);
});

test('whoever was alone with their answers is told of the first who gives the same', async ({
  page,
  phone,
  account,
  service,
}) => {
  const answers = {
    tea_coffee: 'coffee',
    mountains_sea: 'sea',
    books_films: 'films',
    early_late: 'early',
    city_nature: 'nature',
  };
  const him = await account({ gender: 'man', verified: true });
  const her = await account({ gender: 'woman', verified: true, firstName: 'Nasim' });
  await service.control('/deck', { memberId: him.memberId, only: [her.memberId] });
  const put = ({ memberId }: { memberId: string }) =>
    service.control(`/as/${memberId}`, { method: 'PUT', path: '/play/tot', body: { answers } });
  await put(him);
  await phone({ lang: 'en', account: him });
  await page.goto('/games/this-or-that');
  await expect(page.getByTestId('j8-tot-result')).toHaveText(/No one has answered like you yet/);
  await put(her);
  await expect(page.getByTestId('j8-tot-face-0')).toHaveText('Nasim');
});

test('a quick answer to the next question counts', async ({ page, phone, account }) => {
  await phone({ lang: 'en', account: await account({ verified: true }) });
  await page.goto('/games/this-or-that');
  await page.getByRole('radio').first().click({ trial: true });
  const asked = await page.evaluate(async () => {
    const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
    const question = () => document.querySelector('[data-testid="j8-tot-question"]')?.textContent;
    const answered = new Set<unknown>();
    for (let looks = 0; question() && looks < 200; looks++) {
      await wait(20);
      if (!question() || answered.has(question())) continue;
      answered.add(question());
      await wait(400);
      const { x, y, width, height } = document.querySelector('[role="radio"]')!.getBoundingClientRect();
      const there = document.elementFromPoint(x + width / 2, y + height / 2);
      there?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    }
    return answered.size;
  });
  expect(asked).toBe(PICKS.length);
});
