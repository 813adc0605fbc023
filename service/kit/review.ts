import type { FastifyRequest } from 'fastify';

import { PHOTO_STATUSES, type PhotoStatus } from '@/core/wire/common';

import { fieldsOf, oneOf, optional, text } from './fields';
import type { Service } from './service';
import { SECOND } from './time';

/** Nobody sits here to review what members upload: it passes by itself. */
const REVIEW_TAKES = 20 * SECOND;

export interface Decision {
  status: PhotoStatus;
  reason?: string;
}

/** A photo or a recording that moderation looks at. */
export interface Reviewed {
  path: string;
  addedAt: number;
  /** Made through /control. */
  decided: Decision | null;
}

export const forReview = (service: Service, path: string): Reviewed => ({
  path,
  addedAt: service.now(),
  decided: null,
});

export const longApproved = (path: string): Reviewed => ({ path, addedAt: 0, decided: null });

export function reviewOf(service: Service, { path, addedAt, decided }: Reviewed) {
  const status = decided?.status ?? (service.now() - addedAt < REVIEW_TAKES ? 'pending' : 'approved');
  return { url: service.origin + path, status, rejection_reason: decided?.reason ?? null };
}

/** Takes the decision from a request to /control. */
export function decide(item: Reviewed, request: FastifyRequest): Decision {
  item.decided = fieldsOf<Decision>(request, { status: oneOf(PHOTO_STATUSES), reason: optional(text) });
  return item.decided;
}
