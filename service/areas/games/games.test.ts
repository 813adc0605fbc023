import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';

import { createClient } from '../../client';
import { DAY } from '../../kit/time';
import { PEOPLE } from '../../people/people';
import { startService } from '../../server';
import { client } from '../../test-service';

afterEach(() => client.control('/clock', { at: null }));

let sent = 0;

function player(memberId: string, threadId: string, { control } = client) {
  const ask = (method: string, path: string, body?: object) =>
    control(`/as/${memberId}`, { method, path, body });
  const thread = `/chat/threads/${threadId}`;
  return {
    ask,
    thread,
    /** The new game's id, or the code of the refusal. */
    async invite(kind: string, fields = {}): Promise<string> {
      const { body } = await ask('POST', `${thread}/games`, { kind, clientId: `c${sent++}`, ...fields });
      return body.gameId ?? body.code;
    },
    async move(id: string, type: string, fields = {}): Promise<string> {
      const { body } = await ask('POST', `/chat/games/${id}/${type}`, {
        clientMoveId: `m${sent++}`,
        ...fields,
      });
      return body.code ?? 'ok';
    },
    view: async (id: string) => (await ask('GET', `/chat/games/${id}`)).body.view,
  };
}

async function pair(guest = {}) {
  const a = await client.control('/accounts', { verified: true, photos: 3 });
  const b = await client.control('/accounts', { verified: true, gender: 'man', ...guest });
  const { threadId } = await client.control('/threads', { members: [a.memberId, b.memberId] });
  return { ana: player(a.memberId, threadId), ben: player(b.memberId, threadId) };
}

async function playing(kind: string, fields = {}) {
  const { ana, ben } = await pair();
  const id = await ana.invite(kind, fields);
  await ben.move(id, 'accept');
  return { ana, ben, id };
}

test('noughts and crosses: turns are kept, a repeated move counts once, and outsiders see nothing', async () => {
  const { ana, ben, id } = await playing('xo');
  expect(await ben.move(id, 'xo', { cell: 0 })).toBe('not_your_turn');
  const first = { cell: 2, clientMoveId: 'first' };
  expect(await ana.move(id, 'xo', first)).toBe('ok');
  expect(await ana.move(id, 'xo', { cell: 4 })).toBe('not_your_turn');
  for (const cell of [2, 9, -1]) expect(await ben.move(id, 'xo', { cell })).toBe('invalid_request');
  await ben.move(id, 'xo', { cell: 0 });
  expect(await ana.move(id, 'xo', first)).toBe('ok');
  expect(await ana.view(id)).toMatchObject({ yourTurn: true, board: ['o', '', 'x', '', '', '', '', '', ''] });

  const stranger = (await pair()).ana;
  expect(await stranger.view(id)).toBeUndefined();
  expect(await stranger.move(id, 'xo', { cell: 4 })).toBe('game_not_found');
  expect(await ben.move(id, 'finish')).toBe('invalid_request');

  await ana.move(id, 'xo', { cell: 4 });
  await ben.move(id, 'xo', { cell: 1 });
  await ana.move(id, 'xo', { cell: 6 });
  expect(await ben.view(id)).toMatchObject({ status: 'done', mark: 'o', line: [2, 4, 6], yourTurn: false });
  expect(await ben.move(id, 'xo', { cell: 8 })).toBe('game_unavailable');
});

test('a full board without a line is a draw', async () => {
  const { ana, ben, id } = await playing('xo');
  for (const [turn, cell] of [0, 1, 2, 4, 3, 5, 7, 6, 8].entries()) {
    await (turn % 2 ? ben : ana).move(id, 'xo', { cell });
  }
  expect(await ana.view(id)).toMatchObject({ status: 'done', outcome: 'draw', line: null });
});

test.each([
  [
    'two_truths',
    { lines: ['a', 'b', 'c'], lie: 1, why: 'Never' },
    { lie: null, why: null },
    { lie: 1, why: 'Never' },
  ],
  [
    'three_photos',
    { prompt: 'calm', photo: 2, text: 'Rain' },
    { answer: null, story: null },
    { answer: 2, story: 'Rain' },
  ],
])('%s keeps its secret until the one guess', async (kind, invitation, hidden, shown) => {
  const { ana, ben, id } = await playing(kind, invitation);
  expect((await ben.ask('GET', `${ben.thread}/messages`)).body.items[0].game).toMatchObject(hidden);
  expect(await ana.move(id, 'guess', { index: 0 })).toBe('not_your_turn');
  await ben.move(id, 'guess', { index: 0 });
  expect(await ben.move(id, 'guess', { index: 0 })).toBe('ok');
  expect(await ben.move(id, 'guess', { index: 1 })).toBe('game_unavailable');
  expect(await ben.view(id)).toMatchObject({ ...shown, guess: 0, status: 'done' });
});

test.each([
  [
    'guess_answer',
    (view: any) => ({ question: view.card, answer: view.options[0] }),
    (view: any) => view.own,
  ],
  [
    'finish_line',
    (view: any) => ({ question: view.line, answer: 'so be it' }),
    (view: any) => view.theirEnding,
  ],
  [
    'this_or_that',
    () => ({ question: 'tea_coffee', answer: 'tea' }),
    (view: any) => view.revealed[0]?.theirs,
  ],
])('%s shows the other answer only to one who has answered', async (kind, answerTo, theirs) => {
  const { ana, ben, id } = await playing(kind);
  const given = answerTo(await ana.view(id));
  await ana.move(id, 'answer', given);
  expect(theirs(await ben.view(id)) ?? null).toBeNull();
  expect(await ana.move(id, 'answer', { ...given, answer: 'coffee' })).toBe('not_your_turn');
  await ben.move(id, 'answer', given);
  expect(theirs(await ben.view(id))).toBe(given.answer);
});

test('the bottle asks one of the two, holds back a harsh answer, and ends when both have had enough at once', async () => {
  const { ana, ben, id } = await playing('bottle');
  const spin = { action: 'spin', clientMoveId: 'spin' };
  await Promise.all([ben.move(id, 'bottle', spin), ben.move(id, 'bottle', spin)]);
  const { rounds, round } = await ana.view(id);
  expect(rounds).toBe(1);
  const [asked, reader] = round.toMe ? [ana, ben] : [ben, ana];

  const harsh = { action: 'answer', answer: 'shut up' };
  expect(await reader.move(id, 'bottle', { action: 'skip' })).toBe('not_your_turn');
  expect(await asked.move(id, 'bottle', { action: 'spin' })).toBe('not_your_turn');
  expect(await asked.move(id, 'bottle', harsh)).toBe('tone_check');
  expect((await reader.view(id)).round.answer).toBeNull();
  await asked.move(id, 'bottle', { ...harsh, confirmTone: true });
  expect(await reader.view(id)).toMatchObject({
    nextSpinIsMine: true,
    round: { answer: 'shut up', flags: ['tone'] },
  });
  expect(await Promise.all([ana.move(id, 'finish'), ben.move(id, 'finish')])).toEqual(['ok', 'ok']);
});

test('an invitation is answered once, in time, and one game is open at a time', async () => {
  const { ana, ben } = await pair();
  const withdrawn = await ana.invite('xo', { clientId: 'same' });
  expect(await ana.invite('xo', { clientId: 'same' })).toBe(withdrawn);
  expect(await ben.invite('bottle')).toBe('invitation_pending');
  expect(await ana.move(withdrawn, 'accept')).toBe('not_your_turn');
  await ana.move(withdrawn, 'withdraw');
  expect(await ben.move(withdrawn, 'accept')).toBe('game_unavailable');

  const lapsed = await ana.invite('xo');
  await client.control('/clock', { advanceMs: DAY });
  expect(await ben.move(lapsed, 'accept')).toBe('invitation_expired');

  const left = await ana.invite('xo');
  await ben.move(left, 'accept');
  expect(await ana.move(left, 'withdraw')).toBe('already_responded');
  expect(await ana.view(lapsed)).toMatchObject({ status: 'expired', superseded: true });
  await client.control('/clock', { advanceMs: DAY });
  expect(await ben.invite('bottle')).toBe('game_in_progress');
  expect(await ana.move(left, 'xo', { cell: 0 })).toBe('ok');
  expect((await ben.ask('GET', '/notifications')).body[0].kind).toBe('game_chat_turn');
  await client.control('/clock', { advanceMs: 3 * DAY });
  expect((await ben.view(left)).status).toBe('closed');

  const last = await ben.invite('bottle');
  await ana.ask('POST', `${ana.thread}/end`, {});
  expect(await ana.move(last, 'accept')).toBe('thread_ended');
});

test('a card on the birthday, a playlist a week, twenty invitations a day', async () => {
  await client.control('/clock', { at: '2027-03-01T08:00:00Z' });
  const { ana, ben } = await pair({ birthDate: '1996-03-01' });
  const wish = { design: 'tea', text: 'Many happy returns' };
  expect(await ben.invite('birthday_card', wish)).toBe('game_unavailable');
  expect(await ben.view(await ana.invite('birthday_card', wish))).toMatchObject(wish);
  expect(await ana.invite('birthday_card', wish)).toBe('birthday_card_sent');

  const song = { title: 'Baran', artist: 'Vigen' };
  await ben.move(await ana.invite('playlist', song), 'accept');
  expect(await ben.invite('playlist', song)).toBe('playlist_this_week');

  for (let n = 0; n < 20; n++) await ana.move(await ben.invite('xo'), 'decline');
  expect(await ben.invite('xo')).toBe('game_invite_limit');
});

test('the town passes, or accepts and plays, also across a restart', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'games-'));
  const start = () => startService({ port: 0, quiet: true, dataFile: join(folder, 'data.json') });
  const person = PEOPLE.find(({ manner }) => manner.replies === 'quick' && manner.writes === 'little');

  const first = await start();
  const before = createClient(first.url);
  const { memberId } = await before.control('/accounts', { verified: true });
  const games = [];
  for (const kind of ['finish_line', 'this_or_that']) {
    const { threadId } = await before.control('/threads', { members: [memberId, person?.id] });
    games.push(await player(memberId, threadId, before).invite(kind));
  }
  await first.stop();

  const second = await start();
  onTestFinished(() => second.stop().then(() => rmSync(folder, { recursive: true })));
  const me = player(memberId, '', createClient(second.url));
  const [wordy, quick] = games;
  const soon = (check: () => Promise<void>) => vi.waitFor(check, { timeout: 8_000, interval: 200 });
  await soon(async () =>
    expect(await me.move(quick, 'answer', { question: 'tea_coffee', answer: 'tea' })).toBe('ok'),
  );
  await soon(async () => expect((await me.view(quick)).revealed).toHaveLength(1));
  expect((await me.view(wordy)).status).toBe('declined');
}, 20_000);
