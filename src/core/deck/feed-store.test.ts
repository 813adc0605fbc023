import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { memberLeft } from '../member';

import { discoverApi } from './discover-api';
import { useFeed } from './feed-store';
import { cardsOf, holdRequests, pageOf } from './test-deck';

const DECK = 'GET /discover/deck';
const feed = useFeed.getState;
const held = () =>
  feed()
    .cards.map(({ id }) => id)
    .join('');
let network: ReturnType<typeof holdRequests>;

beforeEach(async () => {
  vi.useFakeTimers();
  network = holdRequests();
  feed().reset();
  void feed().load();
  await network.answer(DECK, pageOf('abcd', 'exhausted'));
});
afterEach(() => vi.useRealTimers());

it('asks once near the end, and ends only when a page brings nobody new', async () => {
  expect(feed()).toMatchObject({ end: null, fullBleedId: 'a' });
  feed().near(0);
  expect(feed().paging).toBe(false);
  feed().near(1);
  feed().near(2);
  await network.answer(`${DECK}?held=a,b,c,d`, pageOf('de', 'exhausted'));
  expect([held(), feed().end, network.asked()]).toEqual(['abcde', null, []]);

  feed().near(4);
  await network.answer(`${DECK}?held=a,b,c,d,e`, pageOf('e', 'daily_limit'));
  for (const id of 'abcde') feed().remove(id);
  expect(feed()).toMatchObject({ end: 'daily_limit', paging: false });
  // The service hasn't heard yet of the answer to the last one.
  void feed().more();
  await network.answer(DECK, pageOf('e'));
  expect([held(), feed().end]).toEqual(['', 'daily_limit']);
  const farther = { ...pageOf('', 'exhausted'), expansion: { to: 'lt15' } };
  void feed().more();
  await network.answer(DECK, farther);
  expect(feed()).toMatchObject({ end: 'exhausted', expansion: { to: 'lt15' } });
  feed().declineExpansion();
  void feed().more();
  await network.answer(DECK, farther);
  expect(feed()).toMatchObject({ end: 'exhausted', expansion: null });
  void feed().more();
  await network.answer(DECK, pageOf('f'));
  expect([held(), feed().end]).toEqual(['f', null]);
});

it('does not show again someone whose answer the service had not heard yet', async () => {
  feed().remove('a');
  feed().near(0);
  await network.answer(`${DECK}?held=b,c,d`, pageOf('ae'));
  expect(held()).toBe('bcde');
});

it('brings nobody back in a new deck before the service has heard the answer to them', async () => {
  const answered = feed().answering('a', discoverApi.pass('a'));
  feed().remove('a');
  feed().showFirst(cardsOf('ax'));
  expect(held()).toBe('xbcd');
  void feed().load();
  await network.answer('POST /discover/a/pass', {});
  await answered;
  await network.answer(DECK, pageOf('abc'));
  expect(held()).toBe('bc');

  void feed().load();
  await network.answer(DECK, pageOf('abc'));
  expect(held()).toBe('abc');
});

it('lets no answer from before a change of the filters end the deck', async () => {
  feed().near(3);
  void feed().askAnew();
  await network.answer(`${DECK}?held=a,b,c,d`, pageOf('', 'filters'));
  await network.answer(`${DECK}?held=a,b,c,d`, pageOf('e'));
  expect([held(), feed().end]).toEqual(['abcde', null]);

  void feed().load();
  void feed().askAnew();
  await network.answer(DECK, pageOf('', 'filters'));
  await network.answer(DECK, pageOf('f'));
  expect([held(), feed().end]).toEqual(['f', null]);
});

it.each([
  ['a new load', () => void feed().load(), ''],
  ['people put first', () => feed().showFirst(cardsOf('xc')), 'xcabd'],
  ['the member leaving', memberLeft, ''],
])('drops a page that answers after %s', async (_, interrupt, left) => {
  void feed().more();
  interrupt();
  await network.answer(`${DECK}?held=a,b,c,d`, pageOf('ef'));
  expect([held(), feed().paging]).toEqual([left, false]);
});

it('keeps the deck of the later load', async () => {
  void feed().load();
  feed().showFirst(cardsOf('x'));
  const basis = { ...pageOf('').basis, source: 'travel' };
  await network.answer(`${DECK}?held=x`, { ...pageOf('y'), basis });
  await network.answer(DECK, pageOf('old'));
  expect([held(), feed().firstBasis]).toEqual(['xy', basis]);
});

it.each([
  ['fails', {}, 500],
  ['brings neither people nor an end', pageOf('d'), 200],
])('stalls, rather than staying blank, when the page after the last card %s', async (_, body, status) => {
  for (const id of 'abcd') feed().remove(id);
  await network.answer(DECK, body, status);
  expect(feed()).toMatchObject({ cards: [], end: null, stalled: true });
  void feed().more();
  await network.answer(DECK, pageOf('e'));
  expect([held(), feed().stalled]).toEqual(['e', false]);
});

it('re-signs in place, dropping those who are gone', async () => {
  void feed().resign();
  await network.answer('GET /discover/cards?ids=a,b,c,d', {}, 500);
  // It was due all the same: the next step through the deck, or the phone being online again, makes up for it.
  feed().near(2);
  await network.answer(`${DECK}?held=a,b,c,d`, pageOf('e'));
  void feed().more();
  await network.answer(`${DECK}?held=a,b,c,d,e`, pageOf('', 'exhausted'));
  await network.answer(
    'GET /discover/cards?ids=a,b,c,d',
    cardsOf('dba').map((card) => ({ ...card, age: 30 })),
  );
  // Whoever came meanwhile stays, and is asked about as well.
  expect(feed().cards.map(({ id, age }) => [id, age])).toEqual([
    ['a', 30],
    ['b', 30],
    ['d', 30],
    ['e', undefined],
  ]);
  await network.answer('GET /discover/cards?ids=a,b,d,e', cardsOf('abd'));
  expect([held(), feed().end, network.asked()]).toEqual(['abd', 'exhausted', []]);
});
