import { APP_VERSION, PLATFORM, STORE_CHANNEL } from '@/platform/app-info';

import type { Lang } from './prefs';
import { randomText } from './random-text';
import { devicePrefs } from './storage';

const ID_KEY = 'device.id';

/** The install id: made once, kept across sign-outs. */
export function deviceId(): string {
  const stored = devicePrefs.getString(ID_KEY);
  if (stored) return stored;
  const id = randomText(32);
  devicePrefs.set(ID_KEY, id);
  return id;
}

export const deviceHeaders = (lang: Lang): Record<string, string> => ({
  'x-app-version': APP_VERSION,
  'x-platform': PLATFORM,
  'x-store': STORE_CHANNEL,
  'x-device-id': deviceId(),
  'Accept-Language': lang,
});
