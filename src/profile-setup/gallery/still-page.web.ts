import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

/** Gives the ref of a view whose touches scroll the page, but not while it is dragged. */
export function useStillPage(dragging: SharedValue<boolean>) {
  const ref = useRef<View>(null);
  useEffect(() => {
    const element = ref.current as unknown as HTMLElement;
    const hold = (event: TouchEvent) => {
      if (dragging.get() && event.cancelable) event.preventDefault();
    };
    element.addEventListener('touchmove', hold, { passive: false });
    return () => element.removeEventListener('touchmove', hold);
  }, [dragging]);
  return ref;
}
