import { ApiError } from '@/core/errors';
import { serviceNow } from '@/core/service-clock';
import type { NearbyDayEnd, PersonOpen, SpotOpen } from '@/core/wire/location';

/** The phone's clock may be a little ahead of the service's when a new day is due. */
export const CLOCK_SLACK_MS = 2_000;

/** How a request ended. */
export type Settled<T> = { ok: true; value: T } | { ok: false; error: unknown };

export const settle = <T>(request: Promise<T>): Promise<Settled<T>> =>
  request.then(
    (value) => ({ ok: true, value }),
    (error: unknown) => ({ ok: false, error }),
  );

/** Nobody else may be opened today. */
export interface DayLimit {
  resetsAt: string | null;
}

export const limitOfPage = (page: NearbyDayEnd | undefined): DayLimit | null =>
  page?.end === 'daily_limit' ? { resetsAt: page.resetsAt ?? null } : null;

export const limitOver = (limit: DayLimit | null, now = serviceNow()): boolean =>
  Date.parse(limit?.resetsAt ?? '') <= now;

/** The person is no longer available to the member. */
export const isGone = (error: unknown): boolean =>
  error instanceof ApiError && error.code === 'profile_not_found';

/** A failure of the counting must not keep the member from the person. */
export function afterOpen(outcome: Settled<PersonOpen>): 'open' | 'limit' | 'gone' {
  if (outcome.ok) return outcome.value.opened ? 'open' : 'limit';
  return isGone(outcome.error) ? 'gone' : 'open';
}

/** What an opening on the map was told last. */
export interface OpenLimit extends DayLimit {
  /** Names the page that was shown then. */
  at: number;
}

/** The limit that the map shows: its page's own, or one noted on that very page. */
export function nearbyLimit(
  page: NearbyDayEnd | undefined,
  at: number,
  noted: OpenLimit | null,
): DayLimit | null {
  return limitOfPage(page) ?? (noted?.at === at ? noted : null);
}

type SpotStep = { next: 'fallback' } | { next: 'show'; ids: string[] } | { next: 'limit'; resetsAt: string };

export function afterSpotOpen(outcome: Settled<SpotOpen>): SpotStep {
  if (!outcome.ok) return { next: 'fallback' };
  const { ids, end, resetsAt } = outcome.value;
  return ids.length || end !== 'daily_limit' ? { next: 'show', ids } : { next: 'limit', resetsAt };
}
