import { threadQuery, threadsQuery } from '@/core/chat/chat-api';
import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Relation } from '@/core/wire/safety';

import { noteBlocked, tellBlock, useJustBlocked } from './just-blocked';
import { blockedQuery, relationQuery } from './safety-api';
import { without } from './without-person';

/** What may show a person. */
const PEOPLE = [
  keys.discover.all,
  keys.notifications.all,
  keys.insights.all,
  keys.games.all,
  keys.points.today,
  keys.verification.interested,
];

/** After a block or an unblock, all that it may have changed is read again. */
function afterBlockChange(): void {
  for (const queryKey of [keys.safety.blocked, keys.safety.relations, keys.chat.all, ...PEOPLE]) {
    void queryClient.invalidateQueries({ queryKey });
  }
}

function setBlocked(personId: string, blocked: boolean): void {
  noteBlocked(personId, blocked);
  queryClient.setQueryData<Relation>(
    keys.safety.relation(personId),
    (known) => known && { ...known, blocked },
  );
}

/** The person goes from the deck and from every list at once: on a bad connection the new lists may be long in coming. */
export function afterBlock(personId: string): void {
  setBlocked(personId, true);
  useFeed.getState().remove(personId);
  const threads = queryClient.getQueryData(threadsQuery.queryKey) ?? [];
  const threadIds = threads.filter(({ peer }) => peer.id === personId).map(({ id }) => id);
  for (const id of threadIds) {
    queryClient.setQueryData(
      threadQuery(id).queryKey,
      (detail) => detail && { ...detail, state: 'blocked' as const, blockedByMe: true },
    );
  }
  for (const queryKey of [keys.chat.threads, ...PEOPLE]) {
    queryClient.setQueriesData({ queryKey }, (data: unknown) => without(data, [personId, ...threadIds]));
  }
  tellBlock();
  afterBlockChange();
}

/** Only the service knows whose number it is. */
export function afterNumberBlock(): void {
  const { resign, near } = useFeed.getState();
  void resign().then(() => useFeed.getState().cards.length === 0 && near(0));
  tellBlock();
  afterBlockChange();
}

/** An entry needn't carry the person's id: whoever was blocked in this run is asked about. */
async function recheckBlocked(): Promise<void> {
  const check = async (personId: string) => {
    const { blocked } = await queryClient.fetchQuery({ ...relationQuery(personId), staleTime: 0 });
    if (!blocked) noteBlocked(personId, false);
  };
  await Promise.allSettled(useJustBlocked.getState().map(check));
}

export function afterUnblock(entryId: string): void {
  setBlocked(entryId, false);
  queryClient.setQueryData(blockedQuery.queryKey, (list) => list?.filter(({ id }) => id !== entryId));
  afterBlockChange();
  void recheckBlocked();
}
