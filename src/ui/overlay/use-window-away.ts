import { useIsFocused } from 'expo-router';
import { useState } from 'react';

import { usePutAway } from './cover';

/**
 * A window also waits unseen while a tapped push or a link has laid another screen over its own. One that closes as it
 * leads on goes down in sight.
 */
export function useWindowAway(leaving = false): boolean {
  const focused = useIsFocused();
  const [openedInFront] = useState(focused);
  return usePutAway() || (openedInFront && !focused && !leaving);
}
