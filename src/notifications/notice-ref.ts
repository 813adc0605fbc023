import type { NoticeDestination } from '@/core/wire/notices';

/** As much of a notice as it takes to find its screen. */
export interface NoticeRef {
  id?: string;
  kind?: string;
  threadId?: string;
  link?: string | null;
  destination?: NoticeDestination | null;
}

/** A value of a payload counts only as a text that isn't blank. */
export const textOf = (value: unknown): string | undefined =>
  (typeof value === 'string' && value.trim()) || undefined;

const recordOf = (value: unknown): Record<string, unknown> => (typeof value === 'object' ? { ...value } : {});

function destinationOf(value: unknown): NoticeDestination | null {
  const { screenId, stateId, params } = recordOf(value);
  if (typeof screenId !== 'string') return null;
  const texts = Object.entries(recordOf(params)).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string',
  );
  return { screenId, stateId: textOf(stateId), params: Object.fromEntries(texts) };
}

/** The data of a push has passed through other hands and may hold anything. */
export function refOfPush(data: unknown): NoticeRef {
  const { notificationId, kind, threadId, link, destination } = recordOf(data);
  return {
    id: textOf(notificationId),
    kind: textOf(kind),
    threadId: textOf(threadId),
    link: textOf(link),
    destination: destinationOf(destination),
  };
}
