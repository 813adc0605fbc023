import { manifest } from './manifest';

const STORES = ['play', 'bazaar', 'myket', 'direct'] as const;
export type StoreChannel = (typeof STORES)[number];

/** True in development and in builds made for journeys, never in what members install. */
export const IS_DEV = process.env.NODE_ENV !== 'production' || process.env.EXPO_PUBLIC_TEST_BUILD === '1';

export const APP_VERSION = manifest.version ?? '0.0.0';

export const STORE_CHANNEL: StoreChannel =
  STORES.find((store) => store === manifest.extra?.storeChannel) ?? 'play';

/** What the service is told: the browser runs the phone's app, so it says the same. */
export const PLATFORM = 'android';

export const API_URL = process.env.EXPO_PUBLIC_API_URL ?? ownOrigin();

/** The local service also serves the page, so a page under trial finds it without a setting. */
function ownOrigin(): string {
  if (process.env.EXPO_OS !== 'web' || !IS_DEV) return '';
  return `${globalThis.location?.origin ?? 'http://localhost'}/v1`;
}
