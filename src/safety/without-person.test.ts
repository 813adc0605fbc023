import { expect, test } from 'vitest';

import { without } from './without-person';

test('a person goes from lists of every shape, and nothing else does', () => {
  const other = { id: 'u2', interests: ['film', null], photos: [{ id: 'p1' }] };
  const answers = {
    pages: [{ items: [{ id: 'u1' }, other], nextCursor: null }],
    threads: [{ id: 't1' }, { id: 't2' }],
    moments: [{ matchId: 'm1', person: { id: 'u1' } }],
    notices: [
      { id: 'n1', payload: { userId: 'u1' } },
      { id: 'n2', payload: {}, destination: { params: { conversationId: 't1' } } },
      { id: 'n3', payload: {}, destination: null },
    ],
  };
  expect(without(answers, ['u1', 't1'])).toEqual({
    pages: [{ items: [other], nextCursor: null }],
    threads: [{ id: 't2' }],
    moments: [],
    notices: [answers.notices[2]],
  });
});
