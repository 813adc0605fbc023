import type { ScrollView, ScrollViewProps, ViewStyle } from 'react-native';

/** What makes a list rest only at its stops. The phone is given them; a browser asks every row. */
export const snapList = (stops: () => number[]): ScrollViewProps => ({
  snapToOffsets: stops(),
  snapToStart: false,
  snapToEnd: false,
});

export const snapRow = (_current: boolean, _over: number): ViewStyle | undefined => undefined;

/** Whether to draw new rows while the list still moves. The phone builds them on the thread that scrolls. */
export const drawsWhileScrolling = false;

/** Only a browser has a wheel. */
export const takeWheel =
  (_list: Pick<ScrollView, 'getScrollableNode'> | null, _takes: (down: boolean) => boolean) => (): void => {};
