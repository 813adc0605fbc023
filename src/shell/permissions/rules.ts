import { msSince } from '@/core/ms-since';

import type { LocationPrecision, PermissionKind, PermissionState } from './adapter';

/** How long "not now" silences offers of notifications. */
export const SNOOZE_MS = 2_592_000_000;

export type FirstStep = 'granted' | 'later' | 'deniedScreen' | 'sheet';

export function firstStep(
  kind: PermissionKind,
  state: PermissionState,
  ask: { explicit: boolean; notNowAt?: number; now: number; askedOnce: boolean; firstOpen: boolean },
): FirstStep {
  const { explicit, notNowAt, now, askedOnce, firstOpen } = ask;
  if (state.status === 'granted') return 'granted';
  if (explicit) return state.status === 'denied' && !state.canAskAgain ? 'deniedScreen' : 'sheet';
  if (askedOnce) return 'later';
  if (state.status === 'denied' && !(state.canAskAgain && firstOpen)) return 'later';
  const snoozed = kind === 'notifications' && notNowAt !== undefined && msSince(notNowAt, now) < SNOOZE_MS;
  return snoozed ? 'later' : 'sheet';
}

/** Whether to offer the step from an approximate to a precise position. */
export function preciseStep(offer: {
  precision: LocationPrecision;
  wanted: boolean;
  explicit: boolean;
  offered: boolean;
  asked: boolean;
}): 'none' | 'sheet' {
  const { precision, wanted, explicit, offered, asked } = offer;
  if (!wanted || precision !== 'approximate') return 'none';
  return explicit || !(offered || asked) ? 'sheet' : 'none';
}
