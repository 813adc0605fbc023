import { isBlankQuery, searchFold } from '@/core/search-fold';

export interface SearchState<Result> {
  /** As typed. */
  query: string;
  phase: 'initial' | 'loading' | 'results' | 'empty' | 'error';
  /** The query changed since the last run and is worth a new one. */
  pending: boolean;
  /** The query of the latest run. */
  ran: string | null;
  /** Of the latest completed run; they stay while the next one loads. */
  results: readonly Result[];
  error: unknown;
  /** Number of the run whose answer is awaited. */
  seq: number;
}

export type SearchAction<Result> =
  | { type: 'clear' }
  | { type: 'typed'; query: string }
  | { type: 'start'; seq: number }
  | { type: 'done'; seq: number; results: readonly Result[] }
  | { type: 'failed'; seq: number; error: unknown };

export function initialSearch<Result>(query = ''): SearchState<Result> {
  return {
    query,
    phase: 'initial',
    pending: !isBlankQuery(query),
    ran: null,
    results: [],
    error: null,
    seq: 0,
  };
}

export function searchReducer<Result>(
  state: SearchState<Result>,
  action: SearchAction<Result>,
): SearchState<Result> {
  switch (action.type) {
    case 'clear':
      return startOver(state, '');
    case 'typed': {
      const { query } = action;
      if (isBlankQuery(query)) return startOver(state, query);
      return { ...state, query, pending: !answers(state, query) };
    }
    case 'start':
      return {
        ...state,
        phase: 'loading',
        pending: false,
        ran: state.query,
        error: null,
        seq: action.seq,
      };
    case 'done': {
      if (!isAwaited(state, action.seq)) return state;
      const { results } = action;
      return { ...state, phase: results.length ? 'results' : 'empty', results };
    }
    case 'failed':
      return isAwaited(state, action.seq) ? { ...state, phase: 'error', error: action.error } : state;
  }
}

/** The next number makes every answer still on its way a stranger. */
const startOver = <Result>({ seq }: SearchState<Result>, query: string): SearchState<Result> => ({
  ...initialSearch(query),
  seq: seq + 1,
});

/** Whether what is on screen is the answer to this query already. */
function answers({ phase, ran }: SearchState<unknown>, query: string): boolean {
  const settled = phase === 'results' || phase === 'empty';
  return settled && ran !== null && searchFold(ran) === searchFold(query);
}

const isAwaited = ({ phase, seq }: SearchState<unknown>, answered: number): boolean =>
  phase === 'loading' && seq === answered;
