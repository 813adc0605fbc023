import type { Thread } from '@/core/wire/chat';
import { dayKey } from '@/i18n/time-labels';

const RETURNING_AFTER_MS = 6 * 3_600_000;

export interface Absence {
  since: number;
  sinceYesterday: boolean;
}

/** Null unless the member has been away long enough to be greeted. */
export const returningAt = (stamp: number | undefined, now: number): Absence | null =>
  stamp && now - stamp >= RETURNING_AFTER_MS ? { since: stamp, sinceYesterday: stamp < dayKey(now) } : null;

/** The conversation that was opened last during the absence. */
export function openedDuring({ since }: Absence, threads: readonly Thread[]): Thread | undefined {
  const timeOf = ({ lastMessageAt }: Thread) => (lastMessageAt ? Date.parse(lastMessageAt) : 0);
  return threads
    .filter((thread) => thread.line.kind === 'opened' && timeOf(thread) > since)
    .sort((a, b) => timeOf(b) - timeOf(a))[0];
}
