import { usePathname } from 'expo-router';

import { useBootState } from './boot-state';
import { isInside } from './links';
import { isTabRoot } from './route-table';

/** Past the way in. Help and the terms are open to everybody, but lie above the tabs for a member who comes from there. */
export function useInApp(): boolean {
  const inside = isInside(usePathname());
  return useBootState(({ landed }) => inside || isTabRoot(landed));
}
