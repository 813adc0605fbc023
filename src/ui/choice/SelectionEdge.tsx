import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';
import { useTheme } from '../theme';
import { useTiming } from '../use-timing';

/** The bar along the start edge of a selected card; the first child of a card that clips its content. */
export function SelectionEdge({ selected }: { selected: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const progress = useTiming(selected ? 1 : 0, {
    duration: rm ? RM_FADE : selected ? D.base : D.retract,
    easing: selected ? E.turn : E.leave,
  });
  const animated = useAnimatedStyle(() => ({
    opacity: rm ? progress.get() : 1,
    transform: [{ scaleY: rm ? 1 : progress.get() }],
  }));
  return (
    <Animated.View
      style={[
        {
          position: 'absolute',
          top: 0,
          bottom: 0,
          start: 0,
          width: 3,
          backgroundColor: c.fg,
          pointerEvents: 'none',
          // Grows downwards and shrinks on in the same direction.
          transformOrigin: selected ? 'top' : 'bottom',
        },
        animated,
      ]}
    />
  );
}
