import { beforeAll, expect, it } from 'vitest';

import type { NearbyBand } from '@/core/wire/nearby';
import { TOT_PAIRS, type GameFace, type GlanceState, type SaidState } from '@/core/wire/play';

import { DAY } from '../../kit/time';
import { client } from '../../test-service';

const WOMEN = ['mina', 'dorsa', 'zohreh', 'niloufar'];

const glance = (from: string, to: string) =>
  client.control(`/as/${from}`, { method: 'POST', path: `/discover/${to}/like`, body: {} });

/** They have signed up here: no round hides them from the deck. */
let friends: string[];
beforeAll(async () => {
  const accounts = await Promise.all(WOMEN.map(() => client.control('/accounts', { verified: true })));
  friends = accounts.map(({ memberId }) => memberId);
});

async function player({ people = WOMEN, others = friends, admirer = '', ...wish }: Record<string, any> = {}) {
  const { memberId, accessToken } = await client.control('/accounts', {
    gender: 'man',
    verified: true,
    ...wish,
  });
  await client.control('/deck', { memberId, only: [...people, ...others] });
  if (admirer) await glance(admirer, memberId);
  await client.control('/play', { memberId, said: true, ...(admirer && { glance: true }) });
  const ask = (method: string, path: string, body?: unknown) => client.api(method, path, body, accessToken);
  const get = async (path: string) => (await ask('GET', path)).body;
  return {
    id: memberId as string,
    ask,
    get,
    async round(): Promise<Extract<GlanceState, { kind: 'round' }>> {
      const state = await get('/play/glance');
      expect(state.kind).toBe('round');
      return state;
    },
  };
}

it('tells nothing of who it was, by order, by facts, or by who is missing from the deck', async () => {
  const places = new Set<number>();
  const seen = new Set<string>();
  const answers = Object.fromEntries(TOT_PAIRS.map(({ key, options }) => [key, options[0]]));
  for (const admirer of [...WOMEN, ...WOMEN, ...WOMEN]) {
    const me = await player({ admirer });
    const { id, candidates, ...rest } = await me.round();
    expect([id.includes(admirer), rest]).toEqual([false, { kind: 'round' }]);
    places.add(candidates.findIndex((face) => face.id === admirer));
    seen.add(JSON.stringify(candidates.sort((a: GameFace, b: GameFace) => a.id.localeCompare(b.id))));
    const { cards } = await me.get('/discover/deck');
    expect(cards.map((card: GameFace) => card.id).sort()).toEqual([...friends].sort());
    expect((await me.get('/search/people?q=hiking')).people).toEqual([]);
    const { bands } = await me.get('/nearby?w=390&h=600');
    expect(bands.flatMap(({ people }: NearbyBand) => people)).toHaveLength(friends.length);
    await client.control(`/as/${admirer}`, { method: 'PUT', path: '/play/tot', body: { answers } });
    expect((await me.ask('PUT', '/play/tot', { answers })).body.matches).toEqual([]);
    expect((await me.round()).id).toBe(id);
  }
  expect(places.size).toBeGreaterThan(1);
  expect(seen.size).toBe(1);
});

it('opens one conversation for a right guess, however often it is sent, and takes the first line once', async () => {
  const me = await player({ admirer: 'dorsa' });
  const { id } = await me.round();
  const guess = () => me.ask('POST', `/play/glance/${id}/guess`, { candidateId: 'dorsa' });
  const { body: won } = await guess();
  expect(won).toMatchObject({ correct: true, person: { id: 'dorsa' }, next: false });
  expect((await guess()).body).toEqual(won);
  expect(await me.get('/chat/threads')).toMatchObject([{ id: won.threadId, peer: { id: 'dorsa' } }]);
  expect((await me.get('/discover/mutuals/unseen')).mutuals).toEqual([]);

  const line = (body: string, more = {}) =>
    me.ask('POST', `/play/glance/${id}/opening-line`, { body, clientId: 'c1', ...more });
  expect((await line('  ')).body).toMatchObject({ field: 'body' });
  expect((await line('You idiot')).body).toMatchObject({ code: 'tone_check' });
  expect((await line('You idiot', { confirmTone: true })).status).toBe(204);
  expect((await line('You idiot')).status).toBe(204);
  const { items } = await me.get(`/chat/threads/${won.threadId}/messages`);
  expect(items.filter(({ authorId }: { authorId: string }) => authorId === me.id)).toMatchObject([
    { body: 'You idiot' },
  ]);
});

it('takes no first line from an unverified member, nor for a round that was not won', async () => {
  const [unverified, loser] = [
    await player({ admirer: 'dorsa', verified: false }),
    await player({ admirer: 'dorsa' }),
  ];
  const answers = [];
  for (const [me, candidateId] of [
    [unverified, 'dorsa'],
    [loser, 'mina'],
  ] as const) {
    const { id } = await me.round();
    await me.ask('POST', `/play/glance/${id}/guess`, { candidateId });
    const line = await me.ask('POST', `/play/glance/${id}/opening-line`, { body: 'Hello', clientId: 'c' });
    answers.push(line.body.code);
  }
  expect(answers).toEqual(['verification_required', 'round_closed']);
});

it('reveals nobody after a wrong guess, and takes no second one', async () => {
  const me = await player({ admirer: 'dorsa' });
  const { id } = await me.round();
  const guess = (candidateId: string) => me.ask('POST', `/play/glance/${id}/guess`, { candidateId });
  expect((await guess('nobody')).status).toBe(400);
  for (let n = 0; n < 2; n++) expect((await guess('mina')).body).toEqual({ correct: false, next: false });
  expect((await guess('dorsa')).body).toMatchObject({ code: 'round_closed' });
  expect(await me.get('/chat/threads')).toEqual([]);
  expect(await me.get('/play/glance')).toMatchObject({ kind: 'none', reason: 'too_few_people' });
  expect((await me.get('/discover/deck')).cards).toHaveLength(8);
  const lists = ['/interested', '/me/interested-in-you', '/discover/glances?segment=in_me'];
  for (const path of lists) expect(JSON.stringify(await me.get(path)), path).not.toContain('dorsa');
});

it('asks about nobody when that would leave the deck with fewer than it takes', async () => {
  const me = await player({ admirer: 'dorsa', others: friends.slice(1) });
  expect(await me.get('/play/glance')).toMatchObject({ kind: 'none', reason: 'too_few_people' });
  expect((await me.get('/discover/deck')).cards).toHaveLength(7);
});

it.each(['the right one', 'another'])('closes when %s of the four blocks the member', async (which) => {
  const me = await player({ admirer: 'dorsa', people: [...WOMEN, 'sara', 'shirin'] });
  const { id, candidates } = await me.round();
  const blocker = candidates.find((face) => (face.id === 'dorsa') === (which === 'the right one'))?.id;
  await client.control(`/as/${blocker}`, { method: 'POST', path: `/discover/${me.id}/block`, body: {} });
  const guess = await me.ask('POST', `/play/glance/${id}/guess`, { candidateId: candidates[0].id });
  expect(guess.body).toMatchObject({ code: 'round_closed' });
  expect(await me.get('/play/glance')).toMatchObject({ kind: 'none' });
});

it('asks about three lines a day, and says who wrote each only after a guess', async () => {
  const me = await player();
  const quotes = new Set<string>();
  const next = async (): Promise<SaidState> => me.get('/play/said');
  for (const left of [3, 2, 1]) {
    const round = await next();
    if (round.kind !== 'round') throw new Error(round.kind);
    expect(round).toMatchObject({ left });
    quotes.add(round.quote);
    const { said: author } = await client.control(`/play/${me.id}`);
    expect(Object.keys(round).sort()).toEqual(['candidates', 'id', 'kind', 'left', 'quote']);
    const other = round.candidates.find((face) => face.id !== author);
    const guess = (candidateId?: string) => me.ask('POST', `/play/said/${round.id}/guess`, { candidateId });
    if (left === 3) await me.ask('POST', `/play/said/${round.id}/skip`, {});
    else expect((await guess(other?.id)).body).toEqual({ correct: false, authorId: author });
    // Nobody is right at the second attempt.
    expect((await guess(author)).body).not.toMatchObject({ correct: true });
  }
  expect(quotes.size).toBe(3);
  expect(await next()).toEqual({ kind: 'done' });
  await client.control('/clock', { advanceMs: DAY });
  const renewed = (await client.control(`/as/${me.id}`, { method: 'GET', path: '/play/said' })).body;
  await client.control('/clock', { at: null });
  expect(renewed).toMatchObject({ kind: 'round', left: 3 });
});
