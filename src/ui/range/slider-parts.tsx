import type { ReactElement } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { useSheetPan } from '../overlay/sheet-gestures';
import { useTheme } from '../theme';

import { KNOB, type Bounds } from './range';

const HEIGHT = 44;

interface FollowsFingerProps {
  onBegin: (touch: { x: number }) => void;
  onMove: (touch: { x: number; translationX: number }) => void;
  onEnd?: () => void;
  children: ReactElement;
}

/** From the moment the finger is down; a sheet around it keeps still meanwhile. */
export function FollowsFinger({ onBegin, onMove, onEnd = () => {}, children }: FollowsFingerProps) {
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .blocksExternalGesture(...useSheetPan())
    .onBegin(onBegin)
    .onUpdate(onMove)
    .onFinalize(onEnd);
  return <GestureDetector gesture={pan}>{children}</GestureDetector>;
}

interface RangeKnobProps extends ViewProps {
  value: number;
  bounds: Bounds;
  centre: number;
  /** By a screen reader. */
  onStep: (by: 1 | -1) => void;
  /** A shadow around the knob. */
  ring?: string;
}

export function RangeKnob({ value, bounds, centre, onStep, ring, style, ...view }: RangeKnobProps) {
  const { c } = useTheme();
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      aria-valuemin={bounds.min}
      aria-valuemax={bounds.max}
      aria-valuenow={value}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
      {...view}
      style={[rangeStyles.grip, { start: centre - HEIGHT / 2 }, style]}
    >
      <View style={[rangeStyles.knob, { backgroundColor: c.fg, boxShadow: ring }]} />
    </View>
  );
}

export const rangeStyles = StyleSheet.create({
  slider: { height: HEIGHT, alignSelf: 'stretch' },
  line: { position: 'absolute', top: 21, start: 0, end: 0, height: 2, borderRadius: 1 },
  chosen: { position: 'absolute', top: 20, height: 4, borderRadius: 2 },
  grip: {
    position: 'absolute',
    width: HEIGHT,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  knob: { width: KNOB, height: KNOB, borderRadius: KNOB / 2 },
});
