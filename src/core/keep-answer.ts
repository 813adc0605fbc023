import { hashKey, type QueryKey } from '@tanstack/react-query';

import { isRefusal, OutlivedError } from './errors';
import { onMemberLeft } from './member';
import { queryClient } from './query-client';
import { sessionNumber } from './session';

const ignore = () => {};

/** The last write of each record, settled either way. */
const turns = new Map<string, Promise<unknown>>();
onMemberLeft(() => turns.clear());

/**
 * Writes of one record go one after another: each answer holds the whole record, and an older one must not arrive last.
 * What waits when its member leaves is not sent.
 */
export function inTurn<Answer>(queryKey: QueryKey, write: () => Promise<Answer>): Promise<Answer> {
  const session = sessionNumber();
  const record = hashKey(queryKey);
  const writing = (turns.get(record) ?? Promise.resolve()).then(() => {
    if (session !== sessionNumber()) throw new OutlivedError();
    return write();
  });
  turns.set(record, writing.catch(ignore));
  return writing;
}

/** Reads a record after the writes that are on their way: overtaking them, it would tell of the time before. */
export const readInTurn = <Answer>(queryKey: QueryKey, read: () => Promise<Answer>): Promise<Answer> =>
  (turns.get(hashKey(queryKey)) ?? Promise.resolve()).then(read);

/** Puts a record that the service has just answered where every screen reads it. */
async function putAnswer(queryKey: QueryKey, answer: unknown): Promise<void> {
  const missed = queryClient.isFetching({ queryKey, exact: true }) > 0;
  // A read that left before the write would bring back what was there.
  await queryClient.cancelQueries({ queryKey, exact: true });
  queryClient.setQueryData(queryKey, answer);
  // The cancelled read may have been fetching something newer than this answer.
  if (missed) void queryClient.invalidateQueries({ queryKey, exact: true });
}

/**
 * Writes a record in turn and keeps what the service answers. What `write` itself reads of the record it asks the
 * service for: `readInTurn` would wait for this very write. Most records do it through `serverRecord`.
 */
export function keepAnswer<Answer>(queryKey: QueryKey, write: () => Promise<Answer>): Promise<Answer> {
  return inTurn(queryKey, async () => {
    try {
      const answer = await write();
      await putAnswer(queryKey, answer);
      return answer;
    } catch (error) {
      // Perhaps only the answer was lost: what is shown must not pass for what others see.
      if (!isRefusal(error)) void queryClient.invalidateQueries({ queryKey, exact: true });
      throw error;
    }
  });
}

/** What a write builds on when its turn has come: the record that is held, unless it may be out of date. */
export function latest<Held>(queryKey: QueryKey, read: () => Promise<Held>): Held | Promise<Held> {
  const state = queryClient.getQueryState<Held>(queryKey);
  return state?.data !== undefined && !state.isInvalidated ? state.data : read();
}
