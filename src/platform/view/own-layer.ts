import type { ViewStyle } from 'react-native';

/** For a view that moves or fades. The phone does both without drawing it anew. */
export const ownLayer: ViewStyle | undefined = undefined;
