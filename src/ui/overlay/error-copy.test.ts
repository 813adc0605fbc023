import { expect, it } from 'vitest';

import { ApiError, NetworkError } from '@/core/errors';

import { errorCopy } from './error-copy';

const copy = (error: unknown) =>
  errorCopy(error, (key, values) => [key, ...Object.values(values ?? {})].join(' '));

const generic = 'common.errorGeneric';

it.each([
  [new NetworkError('offline'), 'j9.network.body', true],
  [new NetworkError('timeout'), generic, true],
  [new TypeError('any'), generic, true],
  [undefined, generic, true],
  [new ApiError(404), generic, false],
  [new ApiError(503), generic, true],
  [new ApiError(503, { retryable: false }), generic, false],
])('tells %s as %s, to be tried again: %s', (error, text, retry) => {
  expect(copy(error)).toEqual({ text, retry });
});

it.each([
  [undefined, 1],
  [0, 1],
  [60, 1],
  [61, 2],
  [3600, 60],
])('rounds a wait of %s s up to %s min', (retryAfterSec, minutes) => {
  expect(copy(new ApiError(429, { code: 'rate_limited', retryAfterSec })).text).toBe(
    `errors.rate_limited ${minutes}`,
  );
});

it('keeps the reference apart from the text, coded or not', () => {
  const ref = 'QRL-7K2M';
  expect(copy(new ApiError(409, { code: 'NOT_ON_BOARD', ref }))).toMatchObject({
    text: 'errors.NOT_ON_BOARD 1',
    ref: 'common.errorRef QRL-7K2M',
  });
  expect(copy(new ApiError(500, { code: 'unheard_of', ref }))).toMatchObject({
    text: generic,
    ref: 'common.errorRef QRL-7K2M',
  });
});
