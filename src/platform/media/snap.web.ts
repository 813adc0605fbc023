import type { ScrollView, ScrollViewProps, ViewStyle } from 'react-native';

// Without a ground of its own a list is painted anew for every frame that it moves, unless it says that it will.
const LIST = { style: { scrollSnapType: 'y mandatory', willChange: 'scroll-position' } as ViewStyle };

export const snapList = (_stops: () => number[]): ScrollViewProps => LIST;

/** A fling stops at the next row's top; only inside the current row, `over` taller than the screen, may it rest anywhere. */
export const snapRow = (current: boolean, over: number): ViewStyle | undefined =>
  ({
    scrollSnapAlign: 'start',
    scrollSnapStop: 'always',
    scrollMarginBottom: current ? 0 : -Math.max(0, over),
  }) as ViewStyle;

/** In a browser a fling runs on while rows are drawn, and drawn later they would hold up the next touch. */
export const drawsWhileScrolling = true;

/** A turn of the wheel that `takes` answers is kept from the browser, which would snap back to the row it left. */
export function takeWheel(
  list: Pick<ScrollView, 'getScrollableNode'> | null,
  takes: (down: boolean) => boolean,
) {
  const node: HTMLElement | undefined = list?.getScrollableNode();
  const turned = (event: WheelEvent) => {
    if (Math.abs(event.deltaY) > Math.abs(event.deltaX) && takes(event.deltaY > 0)) event.preventDefault();
  };
  node?.addEventListener('wheel', turned, { passive: false });
  return (): void => node?.removeEventListener('wheel', turned);
}
