import type { Thread } from '@/core/wire/chat';

export type ListItem =
  | { kind: 'label'; key: string; section: 'yourMove' | 'others' }
  | { kind: 'replied'; key: string }
  | { kind: 'row'; key: string; thread: Thread };

/** Those that wait for the member's answer first; each part in the service's order. */
export function sectionsOf(threads: readonly Thread[]): ListItem[] {
  if (!threads.length) return [];
  const rows = (yourMove: boolean): ListItem[] =>
    threads
      .filter((thread) => thread.yourMove === yourMove)
      .map((thread) => ({ kind: 'row', key: thread.id, thread }));
  const [waiting, others] = [rows(true), rows(false)];

  const items: ListItem[] = [{ kind: 'label', key: 'l-move', section: 'yourMove' }, ...waiting];
  if (!waiting.length) items.push({ kind: 'replied', key: 'replied' });
  if (others.length) items.push({ kind: 'label', key: 'l-others', section: 'others' }, ...others);
  return items;
}

/** Which conversations have turned up before the member's eyes. */
interface Arrivals {
  list: readonly Thread[] | undefined;
  /** Null before the first answer. */
  known: ReadonlySet<string> | null;
  /** New in the latest answer. */
  fresh: readonly string[];
  /** New in any answer but the first. */
  raised: readonly string[];
}

export const NO_ARRIVALS: Arrivals = { list: undefined, known: null, fresh: [], raised: [] };

export function withAnswer({ known, raised }: Arrivals, list: readonly Thread[] | undefined): Arrivals {
  if (!list) return NO_ARRIVALS;
  const ids = list.map(({ id }) => id);
  const fresh = known ? ids.filter((id) => !known.has(id)) : [];
  return { list, known: new Set([...(known ?? []), ...ids]), fresh, raised: [...raised, ...fresh] };
}
