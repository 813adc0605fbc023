import { afterEach, beforeAll, expect, test } from 'vitest';

import type { LeaderboardPage } from '@/core/wire/leaderboard';

import { DAY } from '../../kit/time';
import { client } from '../../test-service';

const setClock = (at: string | null) => client.control('/clock', { at });
const wait = (days: number) => client.control('/clock', { advanceMs: days * DAY });
// Wednesday noon in Tehran.
const NOON = '2027-01-06T08:30:00Z';
// The clock goes on for days.
beforeAll(() => client.control('/sign-in', { accessLifeSec: 100_000_000 }));
afterEach(() => setClock(null));

async function someone(wish: object = {}) {
  const account = await client.control('/accounts', { verified: true, ...wish });
  const ask = (method: string, path: string, body?: unknown) =>
    client.api(method, path, body, account.accessToken);
  return {
    memberId: account.memberId as string,
    ask,
    board: async (query = '') => (await ask('GET', `/leaderboard?${query}`)).body as LeaderboardPage,
    join: async (nickname: string) => {
      const { status, body } = await ask('POST', '/leaderboard/membership', { nickname });
      return status === 204 ? 'joined' : (body.code as string);
    },
    /** The points of so many days back, and of today's first visit. */
    earn: async (pastDays: number) => {
      await client.control('/points', { memberId: account.memberId, pastDays });
      await ask('POST', '/points/presence');
    },
  };
}

test('nobody can be recognised on the board', async () => {
  const me = await someone();
  await me.earn(5);
  await me.join('PaperKite');
  const page = await me.board('period=month');
  expect(page.rows.length).toBeGreaterThan(30);
  for (const row of page.rows) {
    expect(Object.keys(row).sort()).toEqual(['hidden', 'isMe', 'nickname', 'place', 'points']);
  }
  const told = JSON.stringify({ ...page, period: null });
  for (const { id, firstName } of await client.control('/members')) {
    expect(told).not.toContain(id);
    expect(told).not.toContain(firstName);
  }
});

test('a day counts once it has locked in, and a week is final when its last day has', async () => {
  await setClock(NOON);
  const me = await someone();
  await me.join('PaperBoat_2');
  await me.earn(0);
  expect((await me.board()).me).toMatchObject({ points: 0, place: null });
  await wait(1);
  const board = await me.board();
  expect(board.me).toMatchObject({ points: 100 });
  expect(board.period).toMatchObject({
    startsAt: '2027-01-02',
    endsAt: '2027-01-08',
    status: 'ongoing',
    nextKey: null,
  });
  expect(board.rows.find(({ isMe }) => isMe)).toMatchObject({ points: 100, nickname: 'PaperBoat_2' });

  // Saturday: nothing of the new week has locked in yet, so the result stays in front for a day.
  await wait(2);
  expect((await me.board()).period).toMatchObject({ key: board.period?.key, status: 'final' });
  await wait(1);
  expect((await me.board()).period).toMatchObject({ prevKey: board.period?.key, status: 'ongoing' });
});

test.each(['week', 'month'])('a year of %ss can be paged', async (kind) => {
  const me = await someone();
  const latest = await me.board(`period=${kind}`);
  const { count, index } = latest.period!;
  expect(index).toBe(count - 1);
  expect(count).toBeGreaterThanOrEqual(kind === 'week' ? 52 : 12);

  let page = latest;
  for (let left = index; left > 0; left--) {
    const { key, startsAt, prevKey } = page.period!;
    page = await me.board(`period=${kind}&key=${prevKey}`);
    expect(page.period).toMatchObject({ index: left - 1, nextKey: key, status: 'final' });
    expect(Date.parse(startsAt) - Date.parse(page.period!.endsAt)).toBe(DAY);
    expect(page.rows.length).toBeGreaterThan(0);
  }
  expect(page.period?.prevKey).toBeNull();
  const other = kind === 'week' ? 'month' : 'week';
  expect((await me.ask('GET', `/leaderboard?period=${other}&key=${latest.period?.key}`)).status).toBe(404);
});

test('equal points share a place, and the next one skips', async () => {
  await setClock(NOON);
  const names = ['Tie_One', 'Tie_Two'];
  const both = [await someone(), await someone()];
  for (const [i, each] of both.entries()) {
    await each.earn(4);
    await each.join(names[i]);
  }
  const { rows } = await both[0].board();
  const points = rows.map((row) => row.points);
  expect(points).toEqual([...points].sort((a, b) => b - a));
  for (const { place, points: earned } of rows) expect(place).toBe(1 + points.indexOf(earned));
});

test('a nickname is its owner’s, and only what can be seen', async () => {
  const [me, other] = [await someone({ firstName: 'سارا' }), await someone()];
  expect(await me.join('لاک\u200cپشت_آبی')).toBe('joined');
  // Again, after an answer that was lost.
  expect(await me.join('لاک\u200cپشت_آبی')).toBe('joined');
  expect(await other.join('لاکپشت_آبي')).toBe('NICKNAME_TAKEN');
  for (const nickname of [
    'ab',
    'a23456789012345_7',
    'two words',
    '\u202eevil',
    'ab\u2066c\u2069',
    'abc\u200f',
    'ab\u200cc\u200c',
    'ㅤㅤㅤ',
    'abc\u0000',
    '___',
    'a\u0301\u0302\u0303\u0304bc',
    '0912_345_6789',
    'me@here',
    'سارا_۷۷',
  ]) {
    expect([nickname, await me.join(nickname)]).toEqual([nickname, 'NICKNAME_INVALID']);
  }
  expect((await me.board()).nickname).toBe('لاک\u200cپشت_آبی');
  expect(await (await someone({ verified: false })).join('Anybody')).toBe('verification_required');
});

test('who leaves is gone from every board', async () => {
  await setClock(NOON);
  const me = await someone();
  await me.join('ShortStay');
  await me.earn(4);
  await wait(7);
  const { prevKey } = (await me.board()).period!;
  const past = async () => JSON.stringify((await me.board(`key=${prevKey}`)).rows);
  expect(await past()).toContain('ShortStay');
  await me.ask('DELETE', '/leaderboard/membership');
  expect(await past()).not.toContain('ShortStay');
  expect(await me.board()).toMatchObject({ joined: false, me: null, nickname: null });
});

test('a reported nickname is out of sight for everybody but its owner until it is reviewed', async () => {
  await setClock(NOON);
  const [me, reporter] = [await someone(), await someone()];
  await me.join('Questionable');
  await me.earn(30);
  const report = (nickname: string) =>
    reporter.ask('POST', '/leaderboard/reports', { periodKey: '', place: 1, nickname, reason: 'other' });
  expect((await report('Questionable')).body.code).toBe('NOT_ON_BOARD');

  await reporter.join('Reporter');
  expect((await report('Questionable')).status).toBe(204);
  const seenBy = async (who: typeof me) => JSON.stringify((await who.board('period=month')).rows);
  expect(await seenBy(reporter)).not.toContain('Questionable');
  expect(await seenBy(reporter)).toContain('"nickname":null,"isMe":false,"hidden":true');
  expect(await seenBy(me)).toContain('Questionable');
  expect(await reporter.join('Questionable')).toBe('NICKNAME_INVALID');

  await client.control('/nicknames', { nickname: 'Questionable', hidden: false });
  expect(await seenBy(reporter)).toContain('Questionable');

  const others = (await reporter.board('period=month')).rows.filter(({ isMe }) => !isMe);
  const answers = [];
  for (const { nickname } of others.slice(0, 5)) answers.push((await report(nickname!)).status);
  expect(answers).toEqual([204, 204, 204, 204, 429]);
});

test('a podium finish is announced until it has been seen, and the result once', async () => {
  await setClock(NOON);
  const me = await someone();
  await me.join('Winner');
  for (let more = 0; more < 20; more++)
    await client.control('/points', { memberId: me.memberId, pastDays: 4 });
  expect((await me.board()).achievement).toBeNull();
  await wait(4);
  const { achievement } = await me.board();
  expect(achievement).toEqual({ periodKey: '2027-01-02', place: 1, start: '2027-01-02', end: '2027-01-08' });
  const told = async () =>
    (await me.ask('GET', '/notifications')).body.filter(
      ({ kind }: { kind: string }) => kind === 'leaderboard_weekly',
    ).length;
  expect(await told()).toBe(1);
  await me.ask('POST', '/leaderboard/achievement/seen', { periodKey: achievement?.periodKey });
  expect((await me.board()).achievement).toBeNull();
  expect(await told()).toBe(1);
});
