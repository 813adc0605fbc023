import { Keyframe } from 'react-native-reanimated';

import type { Frame, Timing } from './motion-types';

/** An entering or exiting animation from one look to another. */
export function layoutAnimation(from: Frame, to: Frame, { easing, duration, delay = 0 }: Timing) {
  return new Keyframe({ 0: from, 100: { ...to, easing } }).duration(duration).delay(delay);
}
