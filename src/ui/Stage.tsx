import { useNavigation } from 'expo-router';
import { useLayoutEffect, useRef, type ReactNode } from 'react';

import { D } from './motion';
import { restTouches } from './touch-rest';

/** Names what stands there now. */
type Shown = string | number | boolean | null | undefined;

/** `Stage` for a component that draws its things in several places. */
export function useStage(shows: Shown): void {
  const before = useRef(shows);
  const navigation = useNavigation();
  useLayoutEffect(() => {
    // What changes beneath another screen lies under no finger.
    if (before.current !== shows && navigation.isFocused()) restTouches(D.slow);
    before.current = shows;
  }, [shows, navigation]);
}

/**
 * A place in which one thing gives way to another while its screen stays. The second tap on what was there still means
 * that: touches rest whenever something else comes.
 */
export function Stage({ shows, children }: { shows: Shown; children: ReactNode }) {
  useStage(shows);
  return children;
}
