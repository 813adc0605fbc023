import { onlineManager, queryOptions, type QueryKey, type QueryState } from '@tanstack/react-query';

import { backoff } from '@/core/backoff';
import { chatApi } from '@/core/chat/chat-api';
import {
  allStale,
  historyOf,
  meets,
  withCopies,
  withNewer,
  withNewest,
  withOlder,
  type History,
} from '@/core/chat/history';
import { readPages } from '@/core/chat/history-cache';
import { isRefusal } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { isLive } from '@/core/realtime';
import { serviceNow } from '@/core/service-clock';
import type { HistoryMessage } from '@/core/wire/chat';

const ASK_EVERY_MS = 4_000;
const ASK_AT_LEAST_EVERY_MS = 15_000;
const QUIET_AFTER_MS = 60_000;
const ASK_FOR_MS = 600_000;

/** A view that opens at one message; the token gives every screen an entry of its own. */
interface Anchor {
  messageId: string;
  token: string;
}

const held = (key: QueryKey) => queryClient.getQueryData<History>(key);

const lacksAddress = ({ voice, image }: HistoryMessage) =>
  voice ? !voice.url : image !== null && !image.url && !image.removed;

/** The service is still preparing a recent voice note or photo. */
function awaitsMedia({ messages, newerCursor }: History, now: number): boolean {
  const latest = messages.findLast(lacksAddress);
  return !newerCursor && latest !== undefined && now - Date.parse(latest.sentAt) < ASK_FOR_MS;
}

const isQuiet = ({ messages }: History, now: number): boolean =>
  !(now - Date.parse(messages.at(-1)?.sentAt ?? '') < QUIET_AFTER_MS);

/** While messages may be missing, or nothing tells of new ones, it is read again: less often where nobody writes. */
function nextRead({ data, errorUpdateCount }: QueryState<History>): number | false {
  if (data && (data.behind || !isLive())) {
    const every = !data.behind && isQuiet(data, serviceNow()) ? ASK_AT_LEAST_EVERY_MS : ASK_EVERY_MS;
    return backoff(errorUpdateCount, every, ASK_AT_LEAST_EVERY_MS);
  }
  return data && awaitsMedia(data, serviceNow()) ? ASK_EVERY_MS : false;
}

/** Some screen draws it. */
const isShown = (queryKey: QueryKey) =>
  !!queryClient.getQueryCache().find({ queryKey, exact: true })?.isActive();

/**
 * Fetching it again never goes through all that is loaded: it reads the newest pages until they meet
 * what is held, which is one request unless much was missed.
 */
export function historyQuery(threadId: string, anchor: Anchor | null = null) {
  const live = keys.chat.messages(threadId);
  const queryKey: QueryKey = anchor ? [...live, 'at', anchor.messageId, anchor.token] : live;

  const read = (signal?: AbortSignal) =>
    readPages(threadId, async (replay) => {
      const before = held(queryKey);
      if (before?.newerCursor) return allStale(before);
      const around = before ? undefined : anchor?.messageId;
      let newest = historyOf(await chatApi.messages(threadId, { around }, signal));
      if (!before) return replay(newest);

      while (newest.olderCursor && before.wholeThrough && !meets(before, newest)) {
        newest = withOlder(newest, await chatApi.messages(threadId, { cursor: newest.olderCursor }, signal));
      }
      return replay(withNewest(held(queryKey) ?? before, newest));
    });

  return queryOptions({
    queryKey,
    // Leaving calls off a read that took the signal. The first one goes on: on a slow line it would never end.
    queryFn: (context) => read(held(queryKey) && context.signal),
    // An edit makes an entry look fresh, also one that has missed something.
    staleTime: 0,
    // The edits keep what they don't touch; comparing thousands of messages would only cost time.
    structuralSharing: false,
    refetchInterval: ({ state }) => nextRead(state),
    ...(anchor && { gcTime: 0 }),
  });
}

const SIDES = {
  older: { from: 'olderCursor', ask: 'cursor', join: withOlder },
  newer: { from: 'newerCursor', ask: 'after', join: withNewer },
} as const;

/** Adds the next page on that side of the stretch. */
export function extendHistory(threadId: string, key: QueryKey, side: keyof typeof SIDES): Promise<void> {
  const { from, ask, join } = SIDES[side];
  return readPages(threadId, async (replay) => {
    const cursor = held(key)?.[from];
    if (!cursor) return;
    const page = await chatApi.messages(threadId, { [ask]: cursor });
    const now = held(key);
    if (now?.[from] === cursor) queryClient.setQueryData(key, replay(join(now, page)));
  });
}

/** A page is asked for until it comes, for as long as somebody looks. */
export const extendingHistory = (threadId: string, queryKey: QueryKey, side: keyof typeof SIDES) => ({
  mutationKey: [...queryKey, side],
  mutationFn: () => extendHistory(threadId, queryKey, side),
  retry: (_failures: number, error: Error) => !isRefusal(error) && isShown(queryKey),
});

export type Rereader = (inSight?: string[]) => Promise<void>;

/**
 * Told which messages are in sight, it reads the stale among them again, a page at a time. Told nothing, it goes by
 * what was in sight last.
 */
export function createRereader(threadId: string, key: QueryKey): Rereader {
  let latest: string[] = [];
  let reading = false;
  const due = () => latest.find((id) => held(key)?.stale.has(id));

  const read = (around: string) =>
    readPages(threadId, async (replay) => {
      const page = await chatApi.messages(threadId, { around });
      queryClient.setQueryData<History>(key, (now) => now && replay(withCopies(now, page, around)));
    });

  return async function reread(inSight = latest) {
    latest = inSight;
    if (reading || !onlineManager.isOnline()) return;
    reading = true;
    try {
      for (let id = due(); id; id = due()) await read(id);
    } catch {
      // What couldn't be read still counts as out of date.
      setTimeout(() => isShown(key) && void reread(), ASK_EVERY_MS);
    }
    reading = false;
  };
}
