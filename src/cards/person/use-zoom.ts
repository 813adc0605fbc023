import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { D, E } from '@/ui/motion';

const MAX_ZOOM = 3;
/** A pinch that ends below this has not zoomed. */
const UNZOOMED = 1.01;
const TAP_TRAVEL = 10;

/** Pinch and pan for a photo. A double tap resets them; so does a single one, which is reported with its x. */
export function useZoom(onTap: (x: number) => void) {
  const scale = useSharedValue(1);
  const saved = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const glide = { duration: D.base, easing: E.turn };

  const centre = () => {
    'worklet';
    x.set(withTiming(0, glide));
    y.set(withTiming(0, glide));
  };
  const reset = () => {
    'worklet';
    scale.set(withTiming(1, glide));
    saved.set(1);
    centre();
  };

  const pinch = Gesture.Pinch()
    .onUpdate((event) => scale.set(clamp(saved.get() * event.scale, 1, MAX_ZOOM)))
    .onEnd(() => {
      saved.set(scale.get());
      if (scale.get() <= UNZOOMED) centre();
    });
  const pan = Gesture.Pan().onUpdate(({ translationX, translationY }) => {
    if (scale.get() <= 1) return;
    x.set(translationX);
    y.set(translationY);
  });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDistance(4 * TAP_TRAVEL)
    .maxDelay(250)
    .onStart(reset);
  const tap = Gesture.Tap()
    .maxDistance(TAP_TRAVEL)
    .onStart((event) => {
      reset();
      scheduleOnRN(onTap, event.x);
    });

  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  // Android takes a quick, even pinch for a tap as well, unless the pinch calls it off.
  const pinchOrTap = Gesture.Race(pinch, Gesture.Exclusive(doubleTap, tap));
  return { gesture: Gesture.Simultaneous(pan, pinchOrTap), style };
}
