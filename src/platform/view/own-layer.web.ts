import type { ViewStyle } from 'react-native';

/** For a view that moves or fades: without it a browser paints the page anew for every frame of that. */
export const ownLayer: ViewStyle | undefined = { willChange: 'transform, opacity' } as ViewStyle;
