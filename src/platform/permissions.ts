import type { PermissionResponse } from 'expo-modules-core';

import type { Grant, Permission } from './types';

export type { Grant, Permission };

type Answer = PermissionResponse & { android?: object };
type Service = { read: () => Promise<Answer>; request: () => Promise<Answer> };

const SERVICES: Record<Permission, () => Promise<Service>> = {
  async camera() {
    const service = await import('expo-image-picker');
    return {
      read: service.getCameraPermissionsAsync,
      request: service.requestCameraPermissionsAsync,
    };
  },
  async microphone() {
    const service = await import('expo-audio');
    return {
      read: service.getRecordingPermissionsAsync,
      request: service.requestRecordingPermissionsAsync,
    };
  },
  async notifications() {
    const service = await import('expo-notifications');
    return { read: service.getPermissionsAsync, request: service.requestPermissionsAsync };
  },
  async location() {
    const service = await import('expo-location');
    return {
      read: service.getForegroundPermissionsAsync,
      request: service.requestForegroundPermissionsAsync,
    };
  },
};

function grantOf(permission: Permission, answer: Answer): Grant {
  const status = answer.granted ? 'granted' : answer.status === 'undetermined' ? 'undetermined' : 'denied';
  const grant: Grant = {
    granted: answer.granted,
    canAskAgain: answer.canAskAgain ?? status !== 'denied',
    status,
  };
  if (permission === 'location') {
    const details: { accuracy?: string } = answer.android ?? {};
    grant.precise = details.accuracy !== 'coarse';
  }
  return grant;
}

export async function readPermission(permission: Permission): Promise<Grant> {
  const service = await SERVICES[permission]();
  return grantOf(permission, await service.read());
}

/** Shows the system's prompt, where it still shows one. */
export async function requestPermission(permission: Permission): Promise<Grant> {
  const service = await SERVICES[permission]();
  return grantOf(permission, await service.request());
}
