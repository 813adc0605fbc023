/** The ways in which the records of a list point at a person or at their conversation. */
interface Pointers {
  id?: unknown;
  person?: { id?: unknown } | null;
  thread?: { id?: unknown } | null;
  payload?: { userId?: unknown; threadId?: unknown } | null;
  destination?: { params?: { memberId?: unknown; conversationId?: unknown } } | null;
}

const pointersOf = (record: Pointers | null) => [
  record?.id,
  record?.person?.id,
  record?.thread?.id,
  record?.payload?.userId,
  record?.payload?.threadId,
  record?.destination?.params?.memberId,
  record?.destination?.params?.conversationId,
];

/** Any answer of the service, its lists without the records that are about one of these ids. */
export function without(data: unknown, ids: readonly unknown[]): unknown {
  if (Array.isArray(data)) {
    return data
      .filter((record) => !pointersOf(record).some((id) => ids.includes(id)))
      .map((record) => without(record, ids));
  }
  if (typeof data !== 'object' || data === null) return data;
  return Object.fromEntries(Object.entries(data).map(([key, value]) => [key, without(value, ids)]));
}
