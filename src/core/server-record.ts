import { queryOptions, type QueryKey } from '@tanstack/react-query';

import { confirmed } from './confirmed';
import { keepAnswer, latest, readInTurn } from './keep-answer';

/** A record of the service: one way to read it, and writes in turn whose answers go where every screen reads it. */
export function serverRecord<Held>(queryKey: QueryKey, read: () => Promise<Held>) {
  return {
    query: queryOptions({ queryKey, queryFn: () => readInTurn(queryKey, read) }),
    /** What the service says now. */
    readAgain: () => keepAnswer(queryKey, read),
    /** What a write builds on. */
    latest: async () => latest(queryKey, read),
    /** `isDone` tells of the record, where only the answer was lost, whether it has what was written. */
    write: (request: () => Promise<Held>, isDone?: (now: Held) => boolean) =>
      keepAnswer(queryKey, () => (isDone ? confirmed(request(), read, isDone) : request())),
  };
}
