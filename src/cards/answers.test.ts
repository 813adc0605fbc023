import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { useCallStore } from '@/core/chat/call-store';
import { useFeed } from '@/core/deck/feed-store';
import { cardsOf, holdRequests } from '@/core/deck/test-deck';
import { memberLeft } from '@/core/member';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { noteBlocked } from '@/safety/just-blocked';

import { passPerson, sendInterest } from './answers';
import { momentNow, shortPerson, useMutualMoment } from './mutual-store';
import { openMatch, openMoment, openNextMoment } from './open-moment';

const router = vi.hoisted(() => ({ push: vi.fn(), replace: vi.fn() }));
vi.mock('expo-router', () => ({ router }));

const people = cardsOf('abc').map(shortPerson);
const [a, b, c] = people;
const matchOf = (matchId: string) => ({
  matched: true,
  matchId,
  threadId: null,
  opener: 'none' as const,
  sharedGround: null,
});
const moment = useMutualMoment.getState;
const held = () =>
  useFeed
    .getState()
    .cards.map(({ id }) => id)
    .join('');

beforeEach(() => {
  vi.useFakeTimers();
  memberLeft();
  vi.clearAllMocks();
  useFeed.setState({ status: 'ready', cards: cardsOf('abc'), end: 'exhausted' });
});
afterEach(() => vi.useRealTimers());

it('takes whoever is answered out of the deck, once the service knows, and leaves an exit to its card', async () => {
  const network = holdRequests();
  const sent = sendInterest({ person: a, note: '  ' });
  const refused = expect(passPerson('b')).rejects.toThrow();
  expect(held()).toBe('abc');
  await network.answer('POST /discover/a/like', { matched: false });
  await network.answer('POST /discover/b/pass', {}, 500);
  await Promise.all([sent, refused]);
  expect(held()).toBe('bc');

  const exiting = passPerson('b', { playsExit: true });
  await network.answer('POST /discover/b/pass', {});
  await exiting;
  expect(held()).toBe('bc');
});

it('takes no second answer to a person, though the new lists are long in coming', async () => {
  const network = holdRequests();
  const listed = { people: [a, b, c].map((person) => ({ ...person, mutual: false })) };
  for (const key of [keys.insights.interested, keys.verification.interested])
    queryClient.setQueryData(key, listed);
  queryClient.setQueryData(keys.games.totSomeone, { card: { pair: 'tea_coffee', person: a } });
  queryClient.setQueryData(keys.notifications.dots, {
    paths: [{ destination: { params: { memberId: 'b' } } }],
  });
  const dotsOutdated = () => queryClient.getQueryState(keys.notifications.dots)?.isInvalidated;
  const answered = [sendInterest({ person: a }), passPerson('b')];
  await network.answer('POST /discover/a/like', { matched: true });
  await answered[0];
  expect(dotsOutdated()).toBe(false);
  await network.answer('POST /discover/b/pass', {});
  await answered[1];
  expect(dotsOutdated()).toBe(true);
  expect(queryClient.getQueryData(keys.verification.interested)).toMatchObject({ people: [{ id: 'c' }] });
  expect(queryClient.getQueryData(keys.games.totSomeone)).toEqual({ card: null });
  expect(queryClient.getQueryData(keys.insights.interested)).toMatchObject({
    people: [
      { id: 'a', mutual: true },
      { id: 'c', mutual: false },
    ],
  });
});

it('tells of a match once, one after another, and of none with somebody blocked meanwhile', () => {
  expect(openMatch(matchOf('1'), a)).toBe('opened');
  expect(openMoment({ ...momentNow(matchOf('1'), a), via: 'later' })).toBe('dropped');
  expect([openMatch(matchOf('2'), b), openMatch(matchOf('3'), c)]).toEqual(['waits', 'waits']);
  expect(router.push).toHaveBeenCalledTimes(1);

  noteBlocked('b', true);
  moment().clear();
  openNextMoment();
  expect([moment().pending?.person.id, router.push.mock.calls.length]).toEqual(['c', 2]);
  moment().clear();
  expect(openMatch(matchOf('4'), b)).toBe('dropped');
});

it('knows a match again when one of its tellers leaves out its id', () => {
  openMatch({ ...matchOf(''), matchId: null }, a);
  expect(openMoment({ ...momentNow(matchOf('1'), a), via: 'later' })).toBe('dropped');
  moment().clear();
  expect(openMatch({ ...matchOf(''), matchId: null }, b)).toBe('opened');
});

it('lets a call ring on before it tells of a match', () => {
  useCallStore.setState({ shown: 'call' });
  openMatch(matchOf('1'), a);
  expect(router.push).not.toHaveBeenCalled();
  useCallStore.setState({ shown: null });
  expect(router.push).toHaveBeenCalledWith('/mutual');
});
