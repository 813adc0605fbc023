import { router, type Href } from 'expo-router';

import { openOnTabStack } from '@/shell/app-paths';
import { isTabRoot } from '@/shell/route-table';

/** Takes the member to where something is done. */
export const leadTo = (path: string): void =>
  isTabRoot(path) ? openOnTabStack(path) : router.navigate(path as Href);
