import { randomBytes } from 'node:crypto';

import type { FastifyRequest } from 'fastify';

export const newId = (kind: string): string => `${kind}_${randomBytes(9).toString('base64url')}`;

export const newSecret = (): string => randomBytes(24).toString('base64url');

/** The app's own mark for what it sends: the same one comes again when its answer was lost. */
export const sentAsOf = ({ headers }: FastifyRequest): string | undefined =>
  headers['idempotency-key']?.toString();
