import { router, type Href } from 'expo-router';

import { markLanded } from '@/shell/boot-state';
import { land } from '@/shell/navigate';

const START = '/discover';

/** The registration is behind the member. A further screen opens on top of the app. */
export function enterApp(path?: Href): void {
  land(START);
  markLanded(START);
  // In one go with the landing, the browser would keep the registration in its history.
  if (path) setTimeout(() => router.push(path));
}
