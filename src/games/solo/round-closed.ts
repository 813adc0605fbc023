import { ApiError } from '@/core/errors';

/** The round is over for the service: someone in it has left, say. The next one takes its place without a word. */
export const isRoundClosed = (error: unknown): boolean =>
  error instanceof ApiError && error.code === 'round_closed';
