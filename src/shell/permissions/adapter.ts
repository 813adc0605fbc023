import { devicePrefs } from '@/core/storage';
import {
  readPermission,
  requestPermission as requestFromSystem,
  type Grant,
  type Permission,
} from '@/platform/permissions';

import { withResumeHold } from '../resume-holds';

export type PermissionKind = Permission;
export type PermissionState = Pick<Grant, 'status' | 'canAskAgain'>;
export type LocationPrecision = 'precise' | 'approximate' | 'none';

/** The system's location dialog, which lets the member choose how precise, was requested before. */
export const PRECISE_OFFERED_KEY = 'perm.precise.offered';

const UNAVAILABLE: PermissionState = { status: 'denied', canAskAgain: false };

export const getPermission = (kind: PermissionKind): Promise<PermissionState> =>
  readPermission(kind).catch(() => UNAVAILABLE);

export async function requestPermission(kind: PermissionKind): Promise<PermissionState> {
  if (kind === 'location') devicePrefs.set(PRECISE_OFFERED_KEY, true);
  return withResumeHold('permission', () => requestFromSystem(kind)).catch(() => UNAVAILABLE);
}

export async function getLocationPrecision(): Promise<LocationPrecision> {
  const grant = await readPermission('location').catch(() => null);
  if (!grant?.granted) return 'none';
  return grant.precise === false ? 'approximate' : 'precise';
}
