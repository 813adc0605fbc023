import { useEffect, useEffectEvent, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

const MOVES = ['wheel', 'touchstart', 'keydown'];

/** Tells where a list came to rest after the member moved it: props for its scroll view. */
export function useScrollRest(
  list: RefObject<ScrollView | null>,
  onRest: (offset: number) => void,
  axis: 'x' | 'y' = 'y',
) {
  const rest = useEffectEvent(onRest);
  useEffect(() => {
    const element = list.current?.getScrollableNode() as HTMLElement;
    let moved = false;
    const move = () => (moved = true);
    const end = () => {
      // The list's own way to its first place ends the same way.
      if (moved) rest(axis === 'y' ? element.scrollTop : element.scrollLeft);
    };
    for (const name of MOVES) element.addEventListener(name, move, { passive: true });
    element.addEventListener('scrollend', end);
    return () => {
      for (const name of MOVES) element.removeEventListener(name, move);
      element.removeEventListener('scrollend', end);
    };
  }, [list, axis]);
  return {};
}
