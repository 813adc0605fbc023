import { expect, it } from 'vitest';

import { faceState } from './face-state';

it.each([
  ['before a guess', null, null, 'idle idle idle'],
  ['on its way', 'b', null, 'idle picked idle'],
  ['right', 'b', { picked: 'b', authorId: 'b', correct: true }, 'dim right dim'],
  ['wrong', 'b', { picked: 'b', authorId: 'c', correct: false }, 'dim wrong author'],
  ['an author who isn’t there', 'b', { picked: 'b', authorId: 'x', correct: false }, 'dim wrong dim'],
])('%s', (_when, picked, answer, states) => {
  expect(['a', 'b', 'c'].map((id) => faceState(id, picked, answer)).join(' ')).toBe(states);
});
