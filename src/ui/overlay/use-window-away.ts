import { useIsFocused } from 'expo-router';

import { usePutAway } from './cover';

/**
 * A window also waits unseen while another screen lies over its own: one that a tapped push or a link has laid there,
 * or one that the member opened before a late answer brought the window. One that closes as it leads on goes down in
 * sight.
 */
export function useWindowAway(leaving = false): boolean {
  const focused = useIsFocused();
  return usePutAway() || (!focused && !leaving);
}
