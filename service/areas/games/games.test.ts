import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { io } from 'socket.io-client';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';

import { createClient } from '../../client';
import { DAY } from '../../kit/time';
import { PEOPLE } from '../../people/people';
import { startService } from '../../server';
import { client, url } from '../../test-service';

afterEach(() => client.control('/clock', { at: null }));

let sent = 0;

function player(
  { memberId, accessToken }: { memberId: string; accessToken: string },
  threadId: string,
  { control } = client,
) {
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
    /** Every answer in which the game may stand. */
    readAll: (id: string) =>
      Promise.all(
        [`/chat/games/${id}`, thread, `${thread}/messages`, '/chat/threads', '/notifications'].map(
          async (path) => {
            const { status, body } = await ask('GET', path);
            expect(status).toBe(200);
            return body;
          },
        ),
      ),
    /** The events from now on. */
    async listen() {
      const socket = io(url, { path: '/ws', transports: ['websocket'], auth: { token: accessToken } });
      onTestFinished(() => void socket.close());
      const heard: [string, unknown][] = [];
      socket.onAny((event, payload) => heard.push([event, payload]));
      await new Promise<void>((resolve) => socket.once('connect', resolve));
      return heard;
    },
  };
}

async function pair(guest = {}) {
  const a = await client.control('/accounts', { verified: true, photos: 4 });
  const b = await client.control('/accounts', { verified: true, gender: 'man', ...guest });
  const { threadId } = await client.control('/threads', { members: [a.memberId, b.memberId] });
  return { ana: player(a, threadId), ben: player(b, threadId) };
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
  ['two_truths', { lines: ['a', 'b', 'c'], lie: 1, why: 'Never' }, { lie: 1, why: 'Never' }],
  ['three_photos', { prompt: 'calm', photo: 2, text: 'Rain' }, { answer: 2, story: 'Rain' }],
])('%s keeps its secret from every answer and event until the one guess', async (kind, invitation, shown) => {
  const { ana, ben } = await pair();
  const heard = await ben.listen();
  const id = await ana.invite(kind, invitation);
  expect(await ben.move(id, 'guess', { index: 0 })).toBe('game_unavailable');
  const accepted = await ben.ask('POST', `/chat/games/${id}/accept`);
  await vi.waitFor(() => expect(heard.filter(([event]) => event === 'game')).toHaveLength(2));
  const known = JSON.stringify([heard, accepted, await ben.readAll(id)]);
  expect(known).not.toMatch(/Never|Rain|"(lie|answer|photo)":\d/);

  expect(await ana.move(id, 'guess', { index: 0 })).toBe('not_your_turn');
  await ben.move(id, 'guess', { index: 0 });
  expect(await ben.move(id, 'guess', { index: 0 })).toBe('ok');
  expect(await ben.move(id, 'guess', { index: 1 })).toBe('game_unavailable');
  expect(await ben.view(id)).toMatchObject({ ...shown, guess: 0, status: 'done' });
});

test('a photo that the other one can’t see is none of the three, and no other takes its place', async () => {
  const { ana } = await pair();
  const [{ id }] = (await ana.ask('GET', '/profile/photos')).body;
  await client.control(`/photos/${id}`, { status: 'rejected' });
  const story = { prompt: 'calm', photo: 0, text: 'Rain' };
  expect(await ana.invite('three_photos', story)).toBe('invalid_request');
});

const ANSWERS: [
  kind: string,
  answerTo: (view: any) => { question: string; answer: string },
  theirs: (view: any) => string,
][] = [
  [
    'guess_answer',
    (view) => ({ question: view.card, answer: view.options[0] }),
    (view) => (view.invitedByMe ? view.guess : view.own),
  ],
  ['finish_line', (view) => ({ question: view.line, answer: 'so be it' }), (view) => view.theirEnding],
  ['this_or_that', () => ({ question: 'tea_coffee', answer: 'tea' }), (view) => view.revealed[0].theirs],
];

test.each(ANSWERS)(
  '%s: whoever answers first, the other learns nothing before answering',
  async (kind, answerTo, theirs) => {
    for (const hostFirst of [true, false]) {
      const { ana, ben, id } = await playing(kind);
      const [first, second] = hostFirst ? [ana, ben] : [ben, ana];
      const given = answerTo(await first.view(id));
      const before = await second.readAll(id);
      const heard = await second.listen();
      await first.move(id, 'answer', given);
      expect(await second.readAll(id)).toEqual(before);
      await vi.waitFor(() => expect(heard).toEqual([['game', { threadId: expect.any(String), gameId: id }]]));

      expect(await first.move(id, 'answer', { ...given, answer: 'coffee' })).toBe('not_your_turn');
      await second.move(id, 'answer', given);
      expect(theirs(await second.view(id))).toBe(given.answer);
    }
  },
);

test.each(ANSWERS)('%s: two answers at once both count', async (kind, answerTo, theirs) => {
  const { ana, ben, id } = await playing(kind);
  const given = answerTo(await ana.view(id));
  await Promise.all([ana, ben, ana, ben].map((each) => each.move(id, 'answer', given)));
  for (const each of [ana, ben]) expect(theirs(await each.view(id))).toBe(given.answer);
});

test('one who has the app open is told of their turn too', async () => {
  const { ana, ben, id } = await playing('xo');
  const heard = await ben.listen();
  await ana.move(id, 'xo', { cell: 0 });
  await vi.waitFor(() =>
    expect(heard).toContainEqual(['notification', expect.objectContaining({ kind: 'game_chat_turn' })]),
  );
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
  await client.control('/clock', { advanceMs: 3 * DAY });
  expect((await ben.view(left)).status).toBe('closed');

  const last = await ben.invite('bottle');
  await ana.ask('POST', `${ana.thread}/end`, {});
  expect(await ana.move(last, 'accept')).toBe('thread_ended');
});

test('a card on the birthday, a playlist a week, twenty invitations a day', async () => {
  await client.control('/clock', { at: '2027-03-01T08:00:00Z' });
  // Both days are the tenth of Esfand.
  const { ana, ben } = await pair({ birthDate: '1996-02-29' });
  const wish = { design: 'tea', text: 'Many happy returns' };
  expect(await ben.invite('birthday_card', wish)).toBe('game_unavailable');
  expect(await ben.view(await ana.invite('birthday_card', wish))).toMatchObject(wish);
  expect((await ben.ask('GET', '/notifications')).body[0].destination.screenId).not.toMatch(/INVITE/);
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
  const account = await before.control('/accounts', { verified: true });
  const games = [];
  for (const kind of ['finish_line', 'this_or_that']) {
    const { threadId } = await before.control('/threads', { members: [account.memberId, person?.id] });
    games.push(await player(account, threadId, before).invite(kind));
  }
  await first.stop();

  const second = await start();
  onTestFinished(() => second.stop().then(() => rmSync(folder, { recursive: true })));
  const me = player(account, '', createClient(second.url));
  const [wordy, quick] = games;
  const soon = (check: () => Promise<void>) => vi.waitFor(check, { timeout: 8_000, interval: 200 });
  await soon(async () =>
    expect(await me.move(quick, 'answer', { question: 'tea_coffee', answer: 'tea' })).toBe('ok'),
  );
  await soon(async () => expect((await me.view(quick)).revealed).toHaveLength(1));
  expect((await me.view(wordy)).status).toBe('declined');
}, 20_000);
