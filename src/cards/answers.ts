import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import type { InterestedInYou } from '@/core/wire/insights';
import type { InterestElement, LikeResult, PassResult, ShortPerson } from '@/core/wire/interest';
import type { NoticeDots } from '@/core/wire/notices';
import type { TotSomeone } from '@/core/wire/play';
import { without } from '@/safety/without-person';

import { playApi } from './play/play-api';

interface Leaving {
  /** Its card is on screen and leaves the deck by an exit, which the caller plays. */
  playsExit?: boolean;
}

export interface InterestRequest extends Leaving {
  person: ShortPerson;
  note?: string;
  element?: InterestElement;
}

/** Reads again what changes when the member has answered a person. */
export function refreshAnswered(matched = false): void {
  const stale = [
    keys.games.notesQuota,
    keys.games.totSomeone,
    keys.discover.glances,
    keys.discover.nearbyAll,
    keys.discover.spotPeopleAll,
    keys.verification.interested,
    keys.insights.all,
  ];
  for (const queryKey of stale) void queryClient.invalidateQueries({ queryKey });
  if (matched) void queryClient.invalidateQueries({ queryKey: keys.chat.threads });
}

/** Whoever has been answered, in whatever way, leaves the deck. */
export function personAnswered(id: string, matched = false): void {
  useFeed.getState().remove(id);
  refreshAnswered(matched);
}

const listeners = new Set<(id: string) => void>();

/** For a list of people that isn't read again. */
export function onAnswered(listener: (id: string) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Nobody can be answered twice, however long the new lists are in coming. */
function noteAnswer(id: string, answer: 'interest' | 'pass'): void {
  listeners.forEach((listener) => listener(id));
  queryClient.setQueryData(keys.verification.interested, (list: unknown) => list && without(list, [id]));
  queryClient.setQueryData<TotSomeone>(keys.games.totSomeone, (offer) =>
    offer?.card?.person.id === id ? { card: null } : offer,
  );
  queryClient.setQueryData<InterestedInYou>(
    keys.insights.interested,
    (list) =>
      list && {
        people: list.people
          .filter((person) => answer === 'interest' || person.id !== id)
          .map((person) => (person.id === id ? { ...person, mutual: true } : person)),
      },
  );
  // What told of the person's interest is settled, with its dots. Most answers settle nothing, and read nothing again.
  const dots = queryClient.getQueryData<NoticeDots>(keys.notifications.dots);
  if (dots?.paths.some(({ destination }) => destination?.params?.memberId === id))
    void queryClient.invalidateQueries({ queryKey: keys.notifications.all });
}

/** Sends interest, with a note or without. `openMatch` tells what came of it. */
export async function sendInterest(request: InterestRequest): Promise<LikeResult> {
  const { person, note = '', element, playsExit } = request;
  const text = note.trim();
  const result = await useFeed
    .getState()
    .answering(
      person.id,
      text ? playApi.likeWithNote(person.id, text, element) : discoverApi.like(person.id, element),
    );
  track('interest_send', { target: element?.kind ?? 'profile' });
  noteAnswer(person.id, 'interest');
  if (playsExit) refreshAnswered(result.matched);
  else personAnswered(person.id, result.matched);
  return result;
}

export async function passPerson(id: string, { playsExit }: Leaving = {}): Promise<PassResult> {
  const result = await useFeed.getState().answering(id, discoverApi.pass(id));
  track('pass');
  noteAnswer(id, 'pass');
  if (playsExit) refreshAnswered();
  else personAnswered(id);
  return result;
}
