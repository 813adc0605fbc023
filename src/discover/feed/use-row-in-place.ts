import { useEffectEvent, useLayoutEffect, useRef, type RefObject } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { default as Animated, SharedValue } from 'react-native-reanimated';

interface CurrentRow {
  key: string;
  top: number;
  /** A new one for every time that the row became current without being scrolled to. */
  jump?: object;
}

/** Shows the current row from its top where the scroll view can't keep the place itself. Gives the list's onLayout. */
export function useRowInPlace(
  list: RefObject<Animated.ScrollView | null>,
  scrollY: SharedValue<number>,
  { key, top, jump }: CurrentRow,
) {
  const toTop = () => list.current?.scrollTo({ y: top, animated: false });

  const arrive = useEffectEvent(toTop);
  useLayoutEffect(() => {
    if (jump) arrive();
  }, [jump]);

  // Rows above change their height with the screen's, as when a banner comes.
  const last = useRef({ key, top });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { key, top };
    if (before.key === key && before.top !== top && Math.abs(scrollY.get() - before.top) <= 1) arrive();
  }, [key, top, scrollY]);

  // A browser neither scrolls a covered screen nor keeps its place while rows come and go.
  const whenCovered = useRef<CurrentRow>(null);
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const before = whenCovered.current;
    whenCovered.current = layout.height ? null : { key, top };
    if (before && (before.key !== key || before.top !== top)) toTop();
  };
}
