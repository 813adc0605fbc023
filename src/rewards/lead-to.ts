import { router, type Href } from 'expo-router';

import { goDownTo } from '@/notifications/open-notice';
import { openOnTabStack } from '@/shell/app-paths';
import { isTabRoot } from '@/shell/route-table';

/** Takes the member to where something is done, also when that screen is open beneath. */
export function leadTo(path: string): void {
  if (isTabRoot(path)) openOnTabStack(path);
  else if (!goDownTo(path)) router.navigate(path as Href);
}
