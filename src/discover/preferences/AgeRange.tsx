import { useRef, useState, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { useI18n } from '@/i18n/use-i18n';
import type { Knob, Span } from '@/profile-setup/range';
import { feedback } from '@/ui/feedback';
import { useSheetPan } from '@/ui/overlay/sheet-gestures';
import { useTheme } from '@/ui/theme';

import { ageScale, stepAge, THUMB, thumbAt, thumbFor } from './age-range';
import { AGE_BOUNDS } from './filters-model';

const HEIGHT = 44;
const LABELS = { low: 'j4.prefs.ageMin', high: 'j4.prefs.ageMax' } as const;

interface AgeRangeProps {
  value: Span;
  onChange: (ages: Span) => void;
}

/** The whole track takes the finger: young ages lie too close together for two grips. */
export function AgeRange({ value, onChange }: AgeRangeProps) {
  const { c, dark } = useTheme();
  const { t, isRTL } = useI18n();
  const [width, setWidth] = useState(0);
  const [held, setHeld] = useState<Knob | null>(null);
  // Moves may arrive faster than the owner draws the last one.
  const drag = useRef<{ thumb: Knob | null; ages: Span }>({ thumb: null, ages: value });
  const { centreOf, ageAt } = ageScale(width);
  const pointOf = (x: number) => (isRTL ? width - x : x);

  function move({ x }: { x: number }) {
    const { ages } = drag.current;
    const age = ageAt(pointOf(x));
    const thumb = drag.current.thumb ?? thumbFor(ages, age);
    if (!thumb) return;
    const next = stepAge(ages, thumb, age - ages[thumb]);
    drag.current = { thumb, ages: next };
    setHeld(thumb);
    if (next[thumb] === ages[thumb]) return;
    feedback('select');
    onChange(next);
  }

  function begin(touch: { x: number }) {
    drag.current = { thumb: thumbAt(width, value, pointOf(touch.x)), ages: value };
    if (drag.current.thumb) move(touch);
  }

  const halo = { boxShadow: `0px 0px 0px 8px ${c.fg}${dark ? '1F' : '1A'}` };
  const chosen = { start: centreOf(value.low), width: centreOf(value.high) - centreOf(value.low) };

  return (
    <Track onBegin={begin} onMove={move} onEnd={() => setHeld(null)}>
      <View
        role="group"
        accessibilityLabel={t('j4.prefs.ageRange')}
        collapsable={false}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        testID="age-range"
        style={styles.control}
      >
        <View style={[styles.line, { backgroundColor: c.edge }]} />
        <View style={[styles.chosen, chosen, { backgroundColor: dark ? c.control : c.fg2 }]} />
        {width > 0 &&
          (['low', 'high'] as const).map((thumb) => (
            <View
              key={thumb}
              accessible
              accessibilityRole="adjustable"
              accessibilityLabel={t(LABELS[thumb])}
              aria-valuemin={AGE_BOUNDS.min}
              aria-valuemax={AGE_BOUNDS.max}
              aria-valuenow={value[thumb]}
              accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
              onAccessibilityAction={({ nativeEvent }) =>
                onChange(stepAge(value, thumb, nativeEvent.actionName === 'increment' ? 1 : -1))
              }
              style={[
                styles.thumb,
                { start: centreOf(value[thumb]) - THUMB / 2, backgroundColor: c.fg },
                held === thumb && halo,
              ]}
            />
          ))}
      </View>
    </Track>
  );
}

interface TrackProps {
  onBegin: (touch: { x: number }) => void;
  onMove: (touch: { x: number }) => void;
  onEnd: () => void;
  children: ReactElement;
}

/** Follows a finger from the moment it is down, and keeps the sheet still meanwhile. */
function Track({ onBegin, onMove, onEnd, children }: TrackProps) {
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .blocksExternalGesture(...useSheetPan())
    .onBegin(onBegin)
    .onUpdate(onMove)
    .onFinalize(onEnd);
  return <GestureDetector gesture={pan}>{children}</GestureDetector>;
}

const styles = StyleSheet.create({
  control: { height: HEIGHT },
  line: { position: 'absolute', top: 21, start: THUMB / 2, end: THUMB / 2, height: 2, borderRadius: 1 },
  chosen: { position: 'absolute', top: 20, height: 4 },
  thumb: {
    position: 'absolute',
    top: (HEIGHT - THUMB) / 2,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
  },
});
