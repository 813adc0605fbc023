import { afterEach, beforeAll, expect, test } from 'vitest';

import { TOT_PAIRS } from '@/core/wire/play';
import type { LedgerEntry, PointsSummary, TodayItem } from '@/core/wire/points';

import { HOUR } from '../../kit/time';
import { PEOPLE } from '../../people/people';
import { client } from '../../test-service';

interface Account {
  memberId: string;
  accessToken: string;
}

const setClock = (at: string | null) => client.control('/clock', { at });
afterEach(() => setClock(null));
// The clock goes on for days.
beforeAll(() => client.control('/sign-in', { accessLifeSec: 1_000_000 }));

/** Somebody at this time, in a conversation. */
async function someone(at = '2027-01-04T08:00:00Z') {
  await setClock(at);
  const account = (gender: string): Promise<Account> =>
    client.control('/accounts', { gender, verified: true, filled: true });
  const [me, friend] = [await account('woman'), await account('man')];
  const { threadId } = await client.control('/threads', { members: [me.memberId, friend.memberId] });
  const messages = `/chat/threads/${threadId}/messages`;
  const ask = async <T = any>(method: string, path: string, body?: unknown) =>
    (await client.api<T>(method, path, body, me.accessToken)).body;
  let sent = 0;
  return {
    memberId: me.memberId,
    ask,
    summary: () => ask<PointsSummary>('GET', '/points'),
    ledger: async () => (await ask<{ items: LedgerEntry[] }>('GET', '/points/history')).items,
    write: (clientId = `c${sent++}`) => ask('POST', messages, { body: 'Hi', clientId }),
    writeElsewhere: () =>
      client.control(`/as/${me.memberId}`, {
        method: 'POST',
        path: messages,
        body: { body: 'Hi', clientId: 'elsewhere' },
      }),
    award: (change: object) => client.control('/points', { memberId: me.memberId, ...change }),
  };
}

const wait = (advanceMs: number) => client.control('/clock', { advanceMs });

test('a day locks in at ten in Tehran, as an entry, and the next one begins', async () => {
  // 09:00 in Tehran: the points day is still that of the third.
  const { ask, summary, ledger, write } = await someone('2027-01-04T05:30:00Z');
  expect(await ask('POST', '/points/presence')).toEqual({ firstOpen: { awarded: true } });
  expect(await ask('POST', '/points/presence')).toEqual({ firstOpen: { awarded: false } });
  await write();
  expect(await summary()).toMatchObject({
    available: 0,
    lifetime: 0,
    pending: 120,
    window: { settlesAt: '2027-01-04T06:30:00.000Z' },
  });
  expect(await ledger()).toMatchObject([{ state: 'pending', pending: 120, day: '2027-01-03' }]);

  await setClock('2027-01-04T06:30:00Z');
  expect(await summary()).toMatchObject({ available: 120, lifetime: 120, pending: 0 });
  expect(await ledger()).toMatchObject([{ state: 'locked', lifetimeDelta: 120, day: '2027-01-03' }]);
  expect(await ask('POST', '/points/presence')).toEqual({ firstOpen: { awarded: true } });
});

test('each thing counts once a day, and ten of a kind an hour', async () => {
  const { ask, summary, write } = await someone('2027-01-04T08:30:00Z');
  const pending = async () => (await summary()).pending;
  await write('once');
  await write('once');
  expect(await pending()).toBe(20);
  for (let n = 0; n < 11; n++) await write();
  expect(await summary()).toMatchObject({ pending: 200, hour: { used: 10, cap: 30 } });

  const { prompts } = await ask('GET', '/profile/me');
  await ask('PUT', '/profile/prompts', { prompts });
  expect(await pending()).toBe(200);
  await ask('PUT', '/profile/prompts', { prompts: [] });
  await ask('PUT', '/profile/prompts', { prompts: prompts.slice(0, 1) });
  expect(await pending()).toBe(220);

  await wait(HOUR);
  expect((await summary()).hour.used).toBe(0);
  await write();
  expect(await pending()).toBe(240);
});

test('thirty count an hour, whatever they are', async () => {
  const { ask, summary, write } = await someone('2027-01-04T08:30:00Z');
  const men = PEOPLE.filter(({ gender, see }) => gender === 'man' && see.includes('woman')).slice(0, 10);
  for (const { id } of men) {
    await write();
    await ask('GET', `/discover/profiles/${id}`);
    await ask('POST', `/discover/${id}/like`, {});
  }
  expect(await summary()).toMatchObject({ pending: 600, hour: { used: 30 } });
  await ask('PUT', '/play/tot', { answers: {} });
  expect((await summary()).pending).toBe(600);
});

test('a whole day tops out, the first visit included', async () => {
  const { ask, summary, write } = await someone('2027-01-04T07:00:00Z');
  await ask('POST', '/points/presence');
  for (let hour = 0; hour < 16; hour++) {
    for (let n = 0; n < 10; n++) await write();
    await wait(HOUR);
  }
  expect((await summary()).pending).toBe(3_000);
});

test('nor does the first visit pay above that', async () => {
  const { ask, summary, write } = await someone('2027-01-04T07:00:00Z');
  for (let hour = 0; hour < 15; hour++) {
    for (let n = 0; n < 10; n++) await write();
    await wait(HOUR);
  }
  expect((await summary()).pending).toBe(3_000);
  expect(await ask('POST', '/points/presence')).toEqual({ firstOpen: { awarded: false } });
  expect((await summary()).pending).toBe(3_000);
});

test('of two phones at once only one earns, and the ledger says so', async () => {
  const { summary, ledger, write, writeElsewhere } = await someone();
  await write();
  await writeElsewhere();
  expect((await summary()).pending).toBe(20);
  await wait(24 * HOUR);
  expect(await ledger()).toMatchObject([
    { state: 'locked', lifetimeDelta: 20 },
    { state: 'not_counted', notCounted: 20, reason: 'two_devices' },
  ]);
});

test('an award taken back never leaves less than nothing; the rest comes from later points', async () => {
  const { ask, award, summary, ledger, write } = await someone();
  await award({ award: 500 });
  await award({ reverseAward: true });
  await expect(award({ reverseAward: true })).rejects.toThrow('award_not_found');
  await award({ award: 300 });
  expect(await summary()).toMatchObject({ available: 300, lifetime: 300, outstandingCorrection: 0 });

  // An old rule had let most of it run out by then.
  await award({ expire: 250 });
  await award({ reverseAward: true });
  expect(await summary()).toMatchObject({ available: 0, lifetime: 0, outstandingCorrection: 250 });
  expect((await ledger())[0]).toMatchObject({ outstanding: 250, linked: { type: 'ADMIN_AWARD' } });

  await ask('POST', '/points/presence');
  await write();
  await wait(24 * HOUR);
  expect(await summary()).toMatchObject({ available: 0, lifetime: 120, outstandingCorrection: 130 });
  const entries = await ledger();
  expect(entries.find(({ outstanding }) => outstanding)).toMatchObject({ outstanding: 130 });
  const total = (delta: 'availableDelta' | 'lifetimeDelta') =>
    entries.reduce((all, entry) => all + entry[delta], 0);
  expect([total('availableDelta'), total('lifetimeDelta')]).toEqual([0, 120]);
});

test('a station is told until its moment was shown, and never again', async () => {
  const { ask, award, summary } = await someone();
  const toShow = async () => (await summary()).station.toShow;
  await award({ award: 10_000 });
  await ask('POST', '/points/station/seen', { station: 4 });
  expect(await toShow()).toBe(1);
  await ask('POST', '/points/station/seen', { station: 1 });
  expect(await toShow()).toBeNull();
  await award({ reverseAward: true });
  await award({ award: 10_000 });
  expect(await toShow()).toBeNull();
});

test('the history goes on where the last page ended, also when something was earned meanwhile', async () => {
  const { ask, award, write } = await someone();
  await award({ pastDays: 45 });
  const first = await ask('GET', '/points/history');
  await award({ award: 40 });
  await write();
  const second = await ask('GET', `/points/history?cursor=${first.nextCursor}`);
  const ids = [...first.items, ...second.items].map(({ id }: LedgerEntry) => id);
  expect(new Set(ids).size).toBe(45);
  expect(second.nextCursor).toBeNull();
});

test('today’s three are what is left to do, and done once they count', async () => {
  const { ask, write } = await someone();
  const three = async () => (await ask('GET', '/points/today')).items as TodayItem[];
  const before = await three();
  expect(before).toHaveLength(3);
  // A whole profile has its voice and its prompts.
  const features = before.map(({ feature }) => feature);
  expect(features).not.toContain('voice_note');
  expect(features).not.toContain('prompt_answered');
  expect(before.some(({ done }) => done)).toBe(false);

  await write();
  await ask('PUT', '/play/tot', { answers: {} });
  const after = await three();
  expect(after.map(({ feature }) => feature)).toEqual(features);
  expect(after.filter(({ done }) => done).map(({ feature }) => feature)).toEqual(
    features.filter((feature) => feature === 'message_sent' || feature === 'game_move'),
  );
});

test('a round of this or that is offered on no later day once all its questions are answered', async () => {
  const { ask } = await someone();
  const answers = Object.fromEntries(TOT_PAIRS.map(({ key, options }) => [key, options[0]]));
  await ask('PUT', '/play/tot', { answers });
  for (let day = 0; day < 5; day++) {
    await wait(24 * HOUR);
    const { items } = await ask('GET', '/points/today');
    expect(items.map(({ feature }: TodayItem) => feature)).not.toContain('game_move');
  }
});

test('the town has a past of its own, the same every time', async () => {
  const { summary } = await someone();
  expect((await summary()).lifetime).toBe(0);
  const read = async () =>
    (await client.control('/as/sara', { method: 'GET', path: '/points', body: null })).body as PointsSummary;
  const sara = await read();
  expect(sara.lifetime).toBeGreaterThan(10_000);
  expect(await read()).toEqual(sara);
});
