import { useNavigation } from 'expo-router';
import { useLayoutEffect, useRef, type ReactNode } from 'react';

import { D } from './motion';
import { restFinger, restTouches } from './touch-rest';

/** Names what stands there now. */
type Shown = string | number | boolean | null | undefined;

/** `Stage` for a component that draws its things in several places. `part`: most of what else is there stays. */
export function useStage(shows: Shown, part = false): void {
  const before = useRef(shows);
  const navigation = useNavigation();
  useLayoutEffect(() => {
    // What changes beneath another screen lies under no finger.
    if (before.current !== shows && navigation.isFocused()) {
      if (part) restFinger();
      else restTouches(D.slow);
    }
    before.current = shows;
  }, [shows, part, navigation]);
}

/**
 * A place in which one thing gives way to another while its screen stays. The second tap on what was there still means
 * that: touches rest whenever something else comes.
 */
export function Stage({ shows, part, children }: { shows: Shown; part?: boolean; children: ReactNode }) {
  useStage(shows, part);
  return children;
}
