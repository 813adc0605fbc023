import type { QueryKey } from '@tanstack/react-query';

import { fallenBehind, withMessage, type History, type HistoryEdit, type IncomingMessage } from './history';
import { queryClient } from '../query-client';
import { keys } from '../query-keys';

const [, THREAD, , MESSAGES] = keys.chat.messages('');
const isHistory = ({ queryKey }: { queryKey: QueryKey }) =>
  queryKey[1] === THREAD && queryKey[3] === MESSAGES;

/** One for each read that is under way, with the edits made since it began. */
const journals = new Set<{ threadId: string; edits: HistoryEdit[] }>();

/** Changes every stretch of the conversation that is held, and those that are just being read. */
export function editHistory(threadId: string, edit: HistoryEdit): void {
  queryClient.setQueriesData<History>(
    { queryKey: keys.chat.messages(threadId) },
    (held) => held && edit(held),
  );
  for (const journal of journals) if (journal.threadId === threadId) journal.edits.push(edit);
}

/** Until they are read again, no conversation is known to be whole. */
export function allFallBehind(): void {
  queryClient.setQueriesData<History>(
    { queryKey: keys.chat.all, predicate: isHistory },
    (held) => held && fallenBehind(held),
  );
  for (const { edits } of journals) edits.push(fallenBehind);
}

export const upsertMessage = (message: IncomingMessage): void =>
  editHistory(message.threadId, (history) => withMessage(history, message));

/** Pages are older than what happened while they were on their way: `replay` does that to them again. */
export async function readPages<T>(threadId: string, read: (replay: HistoryEdit) => Promise<T>): Promise<T> {
  const journal = { threadId, edits: [] as HistoryEdit[] };
  journals.add(journal);
  try {
    return await read((history) => journal.edits.reduce((sofar, edit) => edit(sofar), history));
  } finally {
    journals.delete(journal);
  }
}
