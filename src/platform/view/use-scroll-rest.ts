import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import type { RefObject } from 'react';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A release this slow has no momentum whose end would follow. */
const STILL = 0.05;

/** Tells where a list came to rest after the member moved it: props for its scroll view. */
export function useScrollRest(
  _list: RefObject<ScrollView | null>,
  onRest: (offset: number) => void,
  axis: 'x' | 'y' = 'y',
) {
  return {
    onMomentumScrollEnd: ({ nativeEvent }: ScrollEvent) => onRest(nativeEvent.contentOffset[axis]),
    onScrollEndDrag: ({ nativeEvent }: ScrollEvent) => {
      if (Math.abs(nativeEvent.velocity?.[axis] ?? 0) < STILL) onRest(nativeEvent.contentOffset[axis]);
    },
  };
}
