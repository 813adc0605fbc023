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

/** The day's limit, met while searching for this query. */
export interface QueryLimit {
  query: string;
  resetsAt: string | null;
}

export const limitOfPage = (query: string, page: NearbyDayEnd): QueryLimit | null =>
  page.end === 'daily_limit' ? { query, resetsAt: page.resetsAt ?? null } : null;

export const limitOfOpen = (query: string, { resetsAt }: PersonOpen): QueryLimit => ({ query, resetsAt });

export const limitFor = (limit: QueryLimit | null, query: string | null): boolean =>
  limit !== null && limit.query === query;

export const limitOver = (limit: Pick<QueryLimit, 'resetsAt'> | null, now = serviceNow()): boolean =>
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
export interface OpenLimit {
  resetsAt: string | null;
  /** When it was told. */
  at: number;
}

/** The limit that the map shows: its page's own, or one noted since that page arrived. */
export function nearbyLimit(
  page: NearbyDayEnd | undefined,
  since: number,
  noted: OpenLimit | null,
): { resetsAt: string | null } | null {
  if (page?.end === 'daily_limit') return { resetsAt: page.resetsAt ?? null };
  return noted && noted.at >= since ? { resetsAt: noted.resetsAt } : null;
}

type SpotStep = { next: 'fallback' } | { next: 'show'; ids: string[] } | { next: 'limit'; resetsAt: string };

export function afterSpotOpen(outcome: Settled<SpotOpen>): SpotStep {
  if (!outcome.ok) return { next: 'fallback' };
  const { ids, end, resetsAt } = outcome.value;
  return ids.length || end !== 'daily_limit' ? { next: 'show', ids } : { next: 'limit', resetsAt };
}
