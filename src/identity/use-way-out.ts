import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';

import { useApiErrorToast } from '@/ui/overlay/error-copy';

/** `inFront`: for a way that waits for something before it navigates. */
type Way = (inFront: () => boolean) => unknown;

/**
 * Leaves the screen: once, and only while it is in front. A way that fails, as the anchor does without
 * a connection, says so and can be taken again.
 */
export function useWayOut(): (way: Way) => void {
  const navigation = useNavigation();
  const focused = useIsFocused();
  const showError = useApiErrorToast();
  const taken = useRef(false);

  useEffect(() => {
    if (!focused) return;
    return () => {
      taken.current = false;
    };
  }, [focused]);

  const leave = (way: Way) => {
    const inFront = () => navigation.isFocused();
    if (taken.current || !inFront()) return;
    taken.current = true;
    Promise.resolve(way(inFront)).catch((error: unknown) => {
      taken.current = false;
      showError(error, () => leave(way));
    });
  };
  return leave;
}
