import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { useSheetPan } from '@/ui/overlay/sheet-gestures';
import { useTheme } from '@/ui/theme';

import { movedKnob, topKnob, type Knob, type Span } from './range';

const HEIGHT = 44;
const KNOB = 20;
/** The knob with the room around it that takes a finger too. */
const GRIP = 44;

interface RangeSliderProps extends Span {
  min: number;
  max: number;
  onChange: (low: number, high: number) => void;
  labelLow: string;
  labelHigh: string;
}

/** Two knobs on a range of whole numbers, which begins at the start side. */
export function RangeSlider({ min, max, low, high, onChange, labelLow, labelHigh }: RangeSliderProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const [width, setWidth] = useState(0);
  // Moves may arrive faster than the owner draws the last one.
  const drag = useRef({ from: { low, high }, last: { low, high } });

  const span = { low, high };
  const length = Math.max(1, width - KNOB);
  const centre = (value: number) => KNOB / 2 + ((value - min) / (max - min)) * length;

  function begin() {
    drag.current = { from: span, last: span };
  }

  function move(knob: Knob, by: number) {
    const { from, last } = drag.current;
    const next = movedKnob(from, knob, by, min, max);
    if (next[knob] === last[knob]) return;
    drag.current.last = next;
    feedback('select');
    onChange(next.low, next.high);
  }

  return (
    <View style={styles.slider} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={[styles.track, { backgroundColor: c.edge }]} />
      {width > 0 && (
        <>
          <View
            style={[
              styles.chosen,
              { backgroundColor: c.fg, start: centre(low), width: centre(high) - centre(low) },
            ]}
          />
          {(['low', 'high'] as const).map((knob) => (
            <SliderKnob
              key={knob}
              label={knob === 'low' ? labelLow : labelHigh}
              value={{ min, max, now: span[knob] }}
              centre={centre(span[knob])}
              onTop={knob === topKnob(span, min, max)}
              onBegin={begin}
              onDrag={(dx) => move(knob, ((isRTL ? -dx : dx) / length) * (max - min))}
              onStep={(by) => {
                begin();
                move(knob, by);
              }}
            />
          ))}
        </>
      )}
    </View>
  );
}

interface SliderKnobProps {
  label: string;
  value: { min: number; max: number; now: number };
  centre: number;
  onTop: boolean;
  onBegin: () => void;
  onDrag: (dx: number) => void;
  onStep: (by: 1 | -1) => void;
}

function SliderKnob({ label, value, centre, onTop, onBegin, onDrag, onStep }: SliderKnobProps) {
  const { c } = useTheme();
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .blocksExternalGesture(...useSheetPan())
    .onBegin(onBegin)
    .onUpdate(({ translationX }) => onDrag(translationX));

  return (
    <GestureDetector gesture={pan}>
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={label}
        aria-valuemin={value.min}
        aria-valuemax={value.max}
        aria-valuenow={value.now}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
        style={[styles.grip, { start: centre - GRIP / 2, zIndex: onTop ? 2 : 1 }]}
      >
        <View style={[styles.knob, { backgroundColor: c.fg, boxShadow: `0px 0px 0px 4px ${c.raised}` }]} />
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  slider: { height: HEIGHT, alignSelf: 'stretch' },
  track: { position: 'absolute', top: 21, start: 0, end: 0, height: 2, borderRadius: 1 },
  chosen: { position: 'absolute', top: 20, height: 4, borderRadius: 2 },
  grip: { position: 'absolute', width: GRIP, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  knob: { width: KNOB, height: KNOB, borderRadius: KNOB / 2 },
});
