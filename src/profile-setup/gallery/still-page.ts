import type { SharedValue } from 'react-native-reanimated';

/** A phone's drag keeps the page from scrolling by itself. */
export const useStillPage = (_dragging: SharedValue<boolean>) => undefined;
