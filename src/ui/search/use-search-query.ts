import { onlineManager } from '@tanstack/react-query';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

import { NetworkError } from '@/core/errors';

import { initialSearch, searchReducer, type SearchAction, type SearchState } from './search-reducer';

/** Wait after the last keystroke before a search is sent. */
const SEARCH_DEBOUNCE_MS = 300;

/** Hands the signal to its request, so that a search nobody waits for ends. */
export type SearchRunner<Result> = (query: string, signal: AbortSignal) => Promise<readonly Result[]>;

const isOffline = (error: unknown): boolean =>
  (error instanceof NetworkError && error.kind === 'offline') || !onlineManager.isOnline();

interface Setup<Result> {
  runner: SearchRunner<Result>;
  debounceMs: number;
  /** JSON of everything besides the query that the results depend on. */
  inputs: string;
}

interface Snapshot<Result> {
  state: SearchState<Result>;
  /** The latest run failed for lack of a network. */
  offline: boolean;
}

/** One search box. It runs only while somebody listens. */
export function createSearch<Result>(setup: Setup<Result>, initialQuery = '') {
  let snapshot: Snapshot<Result> = { state: initialSearch(initialQuery), offline: false };
  let runs = 0;
  let running: AbortController | undefined;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let listener: (() => void) | undefined;

  function show(state: SearchState<Result>) {
    snapshot = { state, offline: state.phase === 'error' && isOffline(state.error) };
    listener?.();
  }

  const apply = (action: SearchAction<Result>) => show(searchReducer(snapshot.state, action));

  function cancel() {
    running?.abort();
    running = undefined;
  }

  function run() {
    clearTimeout(pause);
    cancel();
    const { signal } = (running = new AbortController());
    const { query } = snapshot.state;
    const seq = ++runs;
    apply({ type: 'start', seq });

    const settle = (action: SearchAction<Result>) => {
      if (!signal.aborted) apply(action);
    };
    // A local search may take a moment: what was typed is drawn first.
    setTimeout(() => {
      if (signal.aborted) return;
      const ask = async () => setup.runner(query, signal);
      ask().then(
        (results) => settle({ type: 'done', seq, results }),
        (error: unknown) => settle({ type: 'failed', seq, error }),
      );
    });
  }

  function runIfPending() {
    clearTimeout(pause);
    if (!snapshot.state.pending) return;
    if (setup.debounceMs > 0) pause = setTimeout(run, setup.debounceMs);
    else run();
  }

  const hasQuery = () => snapshot.state.query.trim() !== '';

  function submit() {
    if (hasQuery()) run();
  }

  function followNetwork(online: boolean) {
    if (online && snapshot.offline) run();
    else if (snapshot.state.phase === 'error') show(snapshot.state);
  }

  return {
    getSnapshot: () => snapshot,

    subscribe(onChange: () => void) {
      listener = onChange;
      const stopNetwork = onlineManager.subscribe(followNetwork);
      // The run of an earlier listener went with it.
      if (snapshot.state.phase === 'loading' && !running) run();
      else runIfPending();
      return () => {
        listener = undefined;
        stopNetwork();
        clearTimeout(pause);
        cancel();
      };
    },

    /** New inputs make the results stale at once. */
    configure(next: Setup<Result>) {
      const stale = setup.inputs !== next.inputs;
      setup = next;
      if (stale) submit();
    },

    setQuery(query: string) {
      apply({ type: 'typed', query });
      if (!hasQuery()) cancel();
      runIfPending();
    },

    clear() {
      clearTimeout(pause);
      cancel();
      apply({ type: 'clear' });
    },

    submit,
  };
}

interface SearchOptions {
  /** 0 for a search on the phone itself. */
  debounceMs?: number;
  initialQuery?: string;
  /** What the results depend on besides the query. */
  deps?: readonly unknown[];
}

export function useSearchQuery<Result>(
  runner: SearchRunner<Result>,
  { debounceMs = SEARCH_DEBOUNCE_MS, initialQuery, deps = [] }: SearchOptions = {},
) {
  const setup = { runner, debounceMs, inputs: JSON.stringify(deps) };
  const [search] = useState(() => createSearch(setup, initialQuery));
  useLayoutEffect(() => search.configure(setup));

  const { state, offline } = useSyncExternalStore(search.subscribe, search.getSnapshot, search.getSnapshot);
  const { query, phase, pending, results, error, ran } = state;
  return {
    query,
    phase,
    pending,
    results,
    error,
    /** The query that the shown results answer. */
    ranQuery: ran,
    offline,
    setQuery: search.setQuery,
    clear: search.clear,
    submit: search.submit,
    retry: search.submit,
  };
}
