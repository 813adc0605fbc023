import { expect, test } from 'vitest';

import { initialSearch, searchReducer, type SearchAction, type SearchState } from './search-reducer';

const play = (actions: SearchAction<string>[]): SearchState<string> =>
  actions.reduce(searchReducer<string>, initialSearch<string>());

test.each<Extract<SearchAction<string>, { type: 'done' | 'failed' }>>([
  { type: 'done', seq: 1, results: ['old'] },
  { type: 'failed', seq: 1, error: new Error('old') },
])('only the latest run may answer ($type)', (late) => {
  const loading = play([
    { type: 'typed', query: 'a' },
    { type: 'start', seq: 1 },
    { type: 'typed', query: 'ab' },
    { type: 'start', seq: 2 },
  ]);
  expect(searchReducer(loading, late)).toBe(loading);

  const answered = searchReducer(loading, { type: 'done', seq: 2, results: ['new'] });
  expect(searchReducer(answered, { ...late, seq: 2 })).toBe(answered);
  const cleared = searchReducer(loading, { type: 'clear' });
  expect(searchReducer(cleared, { ...late, seq: 2 })).toBe(cleared);
});

test('the old results stay while the next ones load', () => {
  const state = play([
    { type: 'typed', query: 'a' },
    { type: 'start', seq: 1 },
    { type: 'done', seq: 1, results: ['old'] },
    { type: 'typed', query: 'ab' },
    { type: 'start', seq: 2 },
  ]);
  expect(state).toMatchObject({ phase: 'loading', results: ['old'], ran: 'ab', pending: false });
});
