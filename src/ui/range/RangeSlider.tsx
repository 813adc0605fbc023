import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { feedback } from '../feedback';
import { useTheme } from '../theme';

import { FollowsFinger, RangeKnob, rangeStyles } from './slider-parts';
import { rangeScale, topKnob, withKnob, type Bounds, type Knob, type Span } from './range';

interface RangeSliderProps extends Span, Bounds {
  onChange: (low: number, high: number) => void;
  labelLow: string;
  labelHigh: string;
}

/** Two knobs on a range of whole numbers, which begins at the start side. Each is drawn from where it stands. */
export function RangeSlider({ min, max, low, high, onChange, labelLow, labelHigh }: RangeSliderProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const [width, setWidth] = useState(0);
  const bounds = { min, max };
  const span = { low, high };
  const { centreOf, valueAt } = rangeScale(bounds, width);
  // Moves may arrive faster than the owner draws the last one.
  const drag = useRef({ from: span, last: span });

  function begin() {
    drag.current = { from: span, last: span };
  }

  function move(knob: Knob, value: number) {
    const next = withKnob(drag.current.last, knob, value, bounds);
    if (next[knob] === drag.current.last[knob]) return;
    drag.current.last = next;
    feedback('select');
    onChange(next.low, next.high);
  }

  return (
    <View style={rangeStyles.slider} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={[rangeStyles.line, { backgroundColor: c.edge }]} />
      {width > 0 && (
        <>
          <View
            style={[
              rangeStyles.chosen,
              { backgroundColor: c.fg, start: centreOf(low), width: centreOf(high) - centreOf(low) },
            ]}
          />
          {(['low', 'high'] as const).map((knob) => (
            <FollowsFinger
              key={knob}
              onBegin={begin}
              onMove={({ translationX: dx }) =>
                move(knob, valueAt(centreOf(drag.current.from[knob]) + (isRTL ? -dx : dx)))
              }
            >
              <RangeKnob
                accessibilityLabel={knob === 'low' ? labelLow : labelHigh}
                value={span[knob]}
                bounds={bounds}
                centre={centreOf(span[knob])}
                onStep={(by) => {
                  begin();
                  move(knob, span[knob] + by);
                }}
                ring={`0px 0px 0px 4px ${c.raised}`}
                style={{ zIndex: knob === topKnob(span, bounds) ? 2 : 1 }}
              />
            </FollowsFinger>
          ))}
        </>
      )}
    </View>
  );
}
