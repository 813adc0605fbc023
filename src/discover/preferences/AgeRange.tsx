import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { FollowsFinger, RangeKnob, rangeStyles } from '@/ui/range/slider-parts';
import { KNOB, knobAt, knobTowards, rangeScale, withKnob, type Knob, type Span } from '@/ui/range/range';
import { useTheme } from '@/ui/theme';

import { AGE_BOUNDS } from './filters-model';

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
  const drag = useRef<{ knob: Knob | null; ages: Span }>({ knob: null, ages: value });
  const { centreOf, valueAt } = rangeScale(AGE_BOUNDS, width);
  const centres = { low: centreOf(value.low), high: centreOf(value.high) };
  const pointOf = (x: number) => (isRTL ? width - x : x);

  function move({ x }: { x: number }) {
    const { ages } = drag.current;
    const age = valueAt(pointOf(x));
    const knob = drag.current.knob ?? knobTowards(age, ages);
    if (!knob) return;
    const next = withKnob(ages, knob, age, AGE_BOUNDS);
    drag.current = { knob, ages: next };
    setHeld(knob);
    if (next[knob] === ages[knob]) return;
    feedback('select');
    onChange(next);
  }

  function begin(touch: { x: number }) {
    drag.current = { knob: knobAt(pointOf(touch.x), centres), ages: value };
    if (drag.current.knob) move(touch);
  }

  const halo = `0px 0px 0px 8px ${c.fg}${dark ? '1F' : '1A'}`;
  const chosen = { start: centres.low, width: centres.high - centres.low };

  return (
    <FollowsFinger onBegin={begin} onMove={move} onEnd={() => setHeld(null)}>
      <View
        role="group"
        accessibilityLabel={t('j4.prefs.ageRange')}
        collapsable={false}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        testID="age-range"
        style={rangeStyles.slider}
      >
        <View style={[rangeStyles.line, styles.inset, { backgroundColor: c.edge }]} />
        <View style={[rangeStyles.chosen, chosen, { backgroundColor: dark ? c.control : c.fg2 }]} />
        {width > 0 &&
          (['low', 'high'] as const).map((knob) => (
            <RangeKnob
              key={knob}
              accessibilityLabel={t(LABELS[knob])}
              value={value[knob]}
              bounds={AGE_BOUNDS}
              centre={centres[knob]}
              onStep={(by) => onChange(withKnob(value, knob, value[knob] + by, AGE_BOUNDS))}
              ring={held === knob ? halo : undefined}
            />
          ))}
      </View>
    </FollowsFinger>
  );
}

const styles = StyleSheet.create({ inset: { start: KNOB / 2, end: KNOB / 2 } });
