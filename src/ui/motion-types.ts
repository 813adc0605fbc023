import type { EasingFunctionFactory } from 'react-native-reanimated';

/** How a view looks at one end of its entrance or exit. */
export interface Frame {
  opacity: number;
  transform?: ({ translateX: number } | { translateY: number } | { scale: number })[];
}

export interface Timing {
  easing: EasingFunctionFactory;
  duration: number;
  delay?: number;
}
