import type { ApiError as ErrorBody } from './wire/common';

/** The service answered with a status other than 2xx. */
export class ApiError extends Error {
  readonly status: number;
  readonly code: string;
  /** The service's own reference of this failure ("QRL-…"). */
  readonly ref?: string;
  /** The request field at fault. */
  readonly field?: string;
  readonly retryable: boolean;
  readonly retryAfterSec?: number;
  readonly details?: ErrorBody['details'];

  constructor(status: number, body: Partial<ErrorBody> = {}) {
    const code = body.code ?? `http_${status}`;
    super(code);
    this.name = 'ApiError';
    this.status = status;
    this.code = code;
    this.ref = body.ref;
    this.field = body.field;
    this.retryable = body.retryable ?? status >= 500;
    this.retryAfterSec = body.retryAfterSec;
    this.details = body.details;
  }
}

/** Limits, outages and an app that is too old: the same request may work later. */
export const mayPassLater = (status: number): boolean =>
  status >= 500 || [408, 425, 426, 429].includes(status);

/** The service declines this very request; a lapsed sign-in passes too. */
export const isRefusal = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status !== 401 && !mayPassLater(error.status);

/** The service refuses this member everything, until the restriction of their account ends. */
export const isRestriction = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 403 && error.code === 'account_suspended';

/** The service is closed for now, or for this version of the app: a gate over the whole app says so. */
export const isGated = (error: unknown): boolean =>
  error instanceof ApiError &&
  (error.status === 426 || (error.status === 503 && error.code === 'maintenance'));

/** The words may upset their reader: the service takes them once the member has confirmed them. */
export const isToneCheck = (error: unknown): boolean =>
  error instanceof ApiError && error.code === 'tone_check';

/** No answer of the service came: the connection failed, the time limit passed, or something else answered. */
export class NetworkError extends Error {
  readonly kind: 'offline' | 'timeout';

  constructor(kind: 'offline' | 'timeout', cause?: unknown) {
    super(kind, { cause });
    this.name = 'NetworkError';
    this.kind = kind;
  }
}

/** The member who asked has left meanwhile: nobody else may see the answer, hear of a failure or send it again. */
export class OutlivedError extends NetworkError {
  constructor() {
    super('offline');
  }
}

/** The service may have done what it was asked, and only the answer was lost: read again before you say so. */
export const mayHaveActed = (error: unknown): boolean =>
  !(error instanceof ApiError && error.status < 500) && !(error instanceof OutlivedError);

/** The service takes the member's token no more, while they are on their way out. */
export class TokenRefusedError extends OutlivedError {}
