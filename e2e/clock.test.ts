import { expect, simulate, test } from './fixtures';

const HOUR = 3_600_000;

test.afterEach(({ service }) => service.control('/clock', { at: null }));

test('on a phone that is an hour slow, what could not be sent stays under what was said before', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install({ time: Date.now() - HOUR });
  const me = await account({ verified: true });
  const { memberId: peer } = await account({ gender: 'man' });
  const { threadId } = await service.control('/threads', {
    members: [me.memberId, peer],
    messages: ['Hello', 'Are you there?'],
  });
  await phone({ lang: 'en', account: me });
  await page.goto(`/chat/${threadId}`);

  const path = `/chat/threads/${threadId}/messages`;
  await service.control('/faults', { path, method: 'POST', status: 422, code: 'invalid_request' });
  await page.getByTestId('j5-input').fill('Yes!');
  await page.getByTestId('j5-send').click();
  const unsent = page.getByTestId(/^j5-outbox-/);
  await expect(unsent).toContainText('Didn’t send');
  const before = (await page.getByText('Are you there?').boundingBox())!;
  expect((await unsent.boundingBox())!.y).toBeGreaterThan(before.y);
});

test('a phone that has slept over night wakes to today', async ({ page, phone, account, service }) => {
  const evening = Date.parse('2026-03-10T17:00:00Z');
  await service.control('/clock', { at: new Date(evening).toISOString() });
  await page.clock.install({ time: evening });
  const me = await account({ verified: true });
  const { memberId: peer } = await account({ gender: 'man' });
  const members = [me.memberId, peer];
  const { threadId } = await service.control('/threads', { members, messages: ['Hello', 'Good night'] });
  await phone({ lang: 'en', account: me });
  const meet = (name: string) => service.control('/deck', { memberId: me.memberId, only: [name] });
  async function sleep() {
    await simulate(page, { phase: 'background' });
    await service.control('/clock', { advanceMs: 12 * HOUR });
    // Its timers sleep as well.
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 12 * HOUR);
    await simulate(page, { phase: 'active' });
  }

  await meet('kaveh');
  await page.goto('/home');
  await page.getByTestId('j5-search').fill('night');
  await expect(page.getByTestId(/^j5-search-hit/)).toBeVisible();
  await page.getByTestId('tab-discover').click();
  await expect(page.getByTestId('card-kaveh')).toBeVisible();
  await meet('pouya');
  await sleep();
  await expect(page.getByTestId('card-pouya')).toBeVisible();
  await page.getByTestId('tab-home').click();
  await expect(page.getByTestId(/^j5-search-hit/)).toContainText('Yesterday');

  await page.goto(`/chat/${threadId}`);
  const thread = page.getByTestId('j5-thread');
  await expect(thread.getByText('Yesterday')).toBeVisible();
  await sleep();
  await sleep();
  await expect(thread.getByText('Tuesday')).toBeVisible();
});

test('a phone whose clock is put back an hour still shows who is around by now', async ({
  page,
  phone,
  account,
  service,
}) => {
  await page.clock.install();
  const me = await account({ verified: true });
  const meet = (name: string) => service.control('/deck', { memberId: me.memberId, only: [name] });
  await meet('kaveh');
  await phone({ lang: 'en', account: me });
  await page.goto('/nearby');
  const person = page.getByTestId('nearby-person-0');
  await expect(person).toContainText('33');

  await meet('pouya');
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) - HOUR);
  await page.getByTestId('tab-nearby').click();
  await expect(person).toContainText('30');
});

test('an invitation to a game ends while the member looks at it', async ({
  page,
  phone,
  account,
  service,
}) => {
  const me = await account({ verified: true });
  const { memberId: peer } = await account({ gender: 'man', verified: true });
  const { threadId } = await service.control('/threads', { members: [me.memberId, peer] });
  const invite = { method: 'POST', path: `/chat/threads/${threadId}/games` };
  await service.control(`/as/${peer}`, { ...invite, body: { kind: 'xo', clientId: 'x' } });
  await service.control('/clock', { advanceMs: 24 * HOUR - 20_000 });
  await page.clock.install({ time: Date.now() + 24 * HOUR - 20_000 });
  await phone({ lang: 'en', account: me });
  await page.goto(`/chat/${threadId}`);
  await expect(page.getByTestId('j8-invite-play')).toBeVisible();
  await page.clock.fastForward(21_000);
  await expect(page.getByTestId('j8-invite-play')).toBeHidden();
});
