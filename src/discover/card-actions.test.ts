import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { useMutualMoment } from '@/cards/mutual-store';
import { useFeed } from '@/core/deck/feed-store';
import { cardsOf, holdRequests } from '@/core/deck/test-deck';

import { createCardActions, type CardActions } from './card-actions';
import { UNDO_MS } from './pass-offers';

vi.mock('expo-router', () => ({ router: { push: () => {} } }));
vi.mock('@/ui/feedback', () => ({ feedback: () => {} }));
vi.mock('react-native-reanimated', () => ({ Easing: { bezier: () => {} } }));

const [a, b] = cardsOf('ab');
const PASSED = { secondGlance: { offered: false } };
const held = () =>
  useFeed
    .getState()
    .cards.map(({ id }) => id)
    .join('');
const wait = vi.advanceTimersByTimeAsync;

const list = { toPerson: vi.fn(), toNext: vi.fn() };
const stage = {
  list: () => list,
  arcOf: async () => null,
  onBegin: () => {},
  onElementChosen: vi.fn(),
  onBirthday: vi.fn(),
  onError: vi.fn(),
  onSecondGlanceGone: vi.fn(),
};
let network: ReturnType<typeof holdRequests>;
let actions: CardActions;
let stop: () => void;

async function pass(card = a) {
  void actions.pass(card);
  actions.left(card.id);
  await wait(20);
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  vi.stubGlobal('requestAnimationFrame', (step: () => void) => setTimeout(step, 16));
  network = holdRequests();
  actions = createCardActions();
  actions.setStage(stage);
  stop = actions.start();
  useFeed.setState({ status: 'ready', cards: cardsOf('abc'), end: 'exhausted' });
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

it('lets an interest take its time and its exit before the match shows, and nothing else meanwhile', async () => {
  void actions.interest(a);
  void actions.pass(b);
  await network.answer('POST /discover/a/like', { matched: true, matchId: 'm' });
  await wait(600);
  expect(actions.state.getState().phases.a).not.toBe('leaveLike');
  await wait(100);
  expect([actions.state.getState().phases.a, held(), network.asked()]).toEqual(['leaveLike', 'abc', []]);
  expect(useMutualMoment.getState().pending).toBeNull();

  actions.left('a');
  await wait(20);
  expect(useMutualMoment.getState().pending).toMatchObject({ via: 'now', matchId: 'm', person: { id: 'a' } });
  expect([held(), list.toNext.mock.calls]).toEqual(['bc', [[0]]]);
});

it('keeps the card when no answer comes, and retries for nobody who has been passed since', async () => {
  void actions.interest(a, { kind: 'prompt', ref: 'key', reaction: 'warm' });
  await wait(15_100);
  expect(actions.state.getState()).toMatchObject({ flight: null, reaction: null });
  expect(held()).toBe('abc');

  await pass();
  stage.onError.mock.calls[0][1]();
  await wait(20);
  expect(network.asked()).toEqual(['POST /discover/a/like', 'POST /discover/a/pass']);
});

it('goes on working after an action has broken off', async () => {
  actions.setStage({ ...stage, arcOf: () => Promise.reject(new Error('no place on the screen')) });
  await expect(actions.interest(a)).rejects.toThrow('no place');
  await pass();
  expect(held()).toBe('bc');
});

it('lets someone who has gone leave without a word', async () => {
  void actions.interest(a);
  await network.answer('POST /discover/a/like', { code: 'profile_not_found' }, 404);
  await wait(2_000);
  expect([held(), stage.onError.mock.calls]).toEqual(['bc', []]);
});

it('ends an exit whose card was taken away, and then neither moves the feed nor brings it back', async () => {
  void actions.pass(b);
  useFeed.getState().remove('b');
  await wait(1_000);
  await network.answer('POST /discover/b/pass', {}, 500);
  expect([held(), list.toNext.mock.calls]).toEqual(['ac', []]);
  await pass();
  expect(held()).toBe('c');
});

it('puts a card back where it was when its pass fails or is undone', async () => {
  await pass(b);
  await network.answer('POST /discover/b/pass', {}, 500);
  await wait(20);
  expect([held(), list.toPerson.mock.calls, stage.onError.mock.calls.length]).toEqual(['abc', [[1]], 1]);

  await pass(b);
  await network.answer('POST /discover/b/pass', PASSED);
  void actions.undoPass();
  await network.answer('DELETE /discover/b/pass', { ok: true });
  expect(held()).toBe('abc');
});

it('gives the pass answered last its whole time to be undone', async () => {
  await pass(a);
  await pass(b);
  await network.answer('POST /discover/b/pass', PASSED);
  await wait(3_000);
  await network.answer('POST /discover/a/pass', PASSED);
  await wait(UNDO_MS - 100);
  expect(actions.state.getState().undo?.card).toBe(a);
  await wait(200);
  expect(actions.state.getState().undo).toBeNull();
});

it('offers a second glance in place of the undo, and neither after a hide', async () => {
  await pass();
  await network.answer('POST /discover/a/pass', { secondGlance: { offered: true } });
  expect(actions.state.getState()).toMatchObject({ undo: null, secondGlance: { card: a } });
  void actions.sgUndo();
  await network.answer('POST /discover/a/second-glance', { code: 'second_glance_unavailable' }, 409);
  expect(stage.onSecondGlanceGone).toHaveBeenCalled();

  void actions.pass(b, true);
  actions.left('b');
  await network.answer('POST /discover/b/pass', { secondGlance: { offered: true } });
  expect(actions.state.getState()).toMatchObject({ undo: null, secondGlance: null, departed: 2 });
});

it('brings nobody back once the screen has gone', async () => {
  await pass();
  stop();
  await network.answer('POST /discover/a/pass', {}, 500);
  expect(held()).toBe('bc');
});

it('hands interest in a whole person on their birthday to the note', async () => {
  await actions.interest({ ...a, birthdayToday: true });
  expect([stage.onBirthday.mock.calls.length, network.asked()]).toEqual([1, []]);
});
