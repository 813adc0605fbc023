import {
  focusManager,
  onlineManager,
  QueryClient,
  type InvalidateOptions,
  type InvalidateQueryFilters,
  type Query,
  type QueryKey,
  type QueryState,
} from '@tanstack/react-query';

import { onAppPhase } from '@/platform/lifecycle';
import { onConnection, type Connection } from '@/platform/network';

import { backoff } from './backoff';
import { isRefusal } from './errors';
import { onMemberLeft } from './member';
import { useSession } from './session';

const RETRIES = 2;
/** One deed is told by several events, which come one after another. */
const NEWS_COMES_WITHIN_MS = 100;

/** An unknown connection counts as online. */
export const isOnlineState = ({ isConnected }: Connection): boolean => isConnected !== false;

/** A refusal stands; a limit, an outage or a missing answer may pass. */
export function retryRead(failures: number, error: unknown): boolean {
  const { status } = error as { status?: number };
  const refused = status && status >= 400 && status < 500 && status !== 408 && status !== 429;
  return !refused && failures < RETRIES;
}

type Failure = Pick<QueryState, 'status' | 'error' | 'errorUpdateCount'>;

/** Asks on after a failure, ever more slowly: for what no screen offers to load again. */
export const askOn = ({ state }: { state: Failure }): number | false =>
  state.status === 'error' && !isRefusal(state.error) && backoff(state.errorUpdateCount);

class Client extends QueryClient {
  /** Reads that began in this very moment: they can have missed nothing. */
  private readonly begun = new Set<Query>();
  /** Out of date by what others have done, and about to be read. */
  private readonly outdated = new Set<Query>();
  /** Reads under way that have missed something. */
  private readonly missed = new Set<Query>();

  /**
   * The way to refresh after the member has done something. The library would join a first read that is under way,
   * which left before that: this one starts it over, and whoever waited for it gets the new answer.
   */
  override invalidateQueries(filters: InvalidateQueryFilters = {}, options?: InvalidateOptions) {
    const reads = () => this.getQueryCache().findAll({ ...filters, fetchStatus: 'fetching' });
    for (const read of reads()) {
      if (this.begun.has(read)) continue;
      void read.cancel({ silent: true });
      this.missed.delete(read);
      read.fetch().catch(() => {});
    }
    const refreshed = super.invalidateQueries(filters, { ...options, cancelRefetch: false });
    for (const read of reads()) this.begun.add(read);
    queueMicrotask(() => this.begun.clear());
    return refreshed;
  }

  /**
   * The way to refresh after others have done something. A read that is under way ends first, and is then repeated:
   * started over each time, it would never come to an end while there is much news.
   */
  hearOf(queryKey: QueryKey): void {
    for (const query of this.getQueryCache().findAll({ queryKey })) this.outdate(query);
  }

  private outdate(query: Query): void {
    query.invalidate();
    if (query.state.fetchStatus === 'fetching') {
      if (this.missed.has(query)) return;
      this.missed.add(query);
      // Also after a failure: what others have done may have mended it.
      const again = () => this.missed.delete(query) && this.outdate(query);
      query.fetch().then(again, again);
    } else {
      if (!this.outdated.size) setTimeout(() => this.readOutdated(), NEWS_COMES_WITHIN_MS);
      this.outdated.add(query);
    }
  }

  /** A read that has begun meanwhile gets the news. An edit has not: it only makes its record look fresh. */
  private readOutdated(): void {
    const due = new Set(this.outdated);
    this.outdated.clear();
    void super.invalidateQueries({ fetchStatus: 'idle', predicate: (query) => due.has(query) });
  }
}

export const queryClient = new Client({
  defaultOptions: {
    queries: {
      staleTime: 30_000,
      gcTime: 600_000,
      retry: retryRead,
      // A record that could not be refreshed still looks current, so it is asked for again.
      refetchInterval: (query) => query.state.data !== undefined && askOn(query),
    },
    mutations: { retry: false },
  },
});

/** "Try again" is for all that is missing, also for what a screen leaves out without a word. */
export const readMissing = (): void =>
  void queryClient.refetchQueries({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && state.data === undefined,
  });

onlineManager.setEventListener((setOnline) => onConnection((state) => setOnline(isOnlineState(state))));
focusManager.setEventListener((setFocused) => onAppPhase((phase) => setFocused(phase === 'active')));

let seenAt = 0;
onAppPhase(() => {
  // By a clock that has been set back, all that is known would look fresh until it has caught up.
  if (Date.now() < seenAt) void queryClient.invalidateQueries();
  seenAt = Date.now();
});

// Keys carry no member id: what is left here would be shown to the next member.
onMemberLeft(() => {
  queryClient.getMutationCache().clear();
  const queries = queryClient.getQueryCache();
  for (const query of queries.getAll()) {
    // One in use is emptied in place: removed, it would stay on screen and miss every refresh.
    if (query.getObserversCount()) query.reset();
    else queries.remove(query);
  }
});

// Emptied, a query has its first data back if it began with some, and keeps it once its screen has gone.
useSession.subscribe((now, before) => {
  if (now.status === 'signedIn' && before.status === 'signedOut') {
    queryClient.removeQueries({ type: 'inactive' });
  }
});
