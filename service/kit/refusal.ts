import { randomInt } from 'node:crypto';

import type { ApiError } from '@/core/wire/common';

type Extra = Partial<Pick<ApiError, 'field' | 'retryable' | 'retryAfterSec' | 'details'>>;

/** An answer other than 2xx, with the code the app chooses its words by. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    readonly extra: Extra = {},
  ) {
    super(code);
  }
}

export function refuse(status: number, code: string, extra?: Extra): never {
  throw new Refusal(status, code, extra);
}

const CROCKFORD = '0123456789ABCDEFGHJKMNPQRSTVWXYZ';

export function errorBody({ code, message, extra }: Pick<Refusal, 'code' | 'message' | 'extra'>): ApiError {
  const ref = Array.from({ length: 4 }, () => CROCKFORD[randomInt(CROCKFORD.length)]).join('');
  return { code, message, ref: `QRL-${ref}`, ...extra };
}
