import type { EasingFunctionFactory } from 'react-native-reanimated';

type Angle = `${number}deg`;

/** How a view looks at one end of its entrance or exit. */
export interface Frame {
  opacity: number;
  transform?: (
    | { translateX: number }
    | { translateY: number }
    | { scale: number }
    | { perspective: number }
    | { rotate: Angle }
    | { rotateX: Angle }
    | { rotateY: Angle }
  )[];
}

export interface Timing {
  easing: EasingFunctionFactory;
  duration: number;
  delay?: number;
}
