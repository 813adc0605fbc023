import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Svg, { Circle, Path } from 'react-native-svg';

import { HEIGHT } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { Segmented } from '@/ui/choice/Segmented';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { MeasurePickerProps } from '../field/draft';
import { clampHeight, cmToFtIn } from '../measures';

import { arcTo, DIAL, pointAt, RADIUS, ticksFrom, valueAt } from './dial';
import { PreferNot } from './kit';
import { adjustable, Reading, Steps, useTick } from './scale';
import { usePickerUnits } from './units';

export function HeightPicker({ draft, set, onSettle }: MeasurePickerProps) {
  const { t } = useI18n();
  const unit = usePickerUnits((s) => s.heightUnit);
  const setUnit = usePickerUnits((s) => s.setHeightUnit);
  const tick = useTick(0);
  const [dragging, setDragging] = useState(false);
  // The service may keep a height beside the wish not to say it.
  const told = draft.heightUndisclosed ? null : draft.heightCm;
  const cm = told ?? HEIGHT.start;

  const change = (wanted: number) => {
    const heightCm = clampHeight(wanted);
    tick(heightCm);
    if (heightCm !== told) set({ heightCm, heightUndisclosed: false });
  };
  const step = (by: number) => {
    change(cm + by);
    onSettle();
  };
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .onBegin(({ x, y }) => {
      setDragging(true);
      change(valueAt(x, y));
    })
    .onUpdate(({ x, y }) => change(valueAt(x, y)))
    .onFinalize(() => {
      setDragging(false);
      onSettle();
    });

  const inCm = t('about.height.cmValue', { cm });
  return (
    <View style={styles.picker}>
      <Segmented
        width={180}
        label={t('about.height.unit')}
        options={[
          { value: 'cm', label: t('about.height.unitCm') },
          { value: 'ftin', label: t('about.height.unitFtIn') },
        ]}
        value={unit}
        onChange={setUnit}
        testID="about-height-unit"
      />
      <GestureDetector gesture={pan}>
        <View
          {...adjustable(t('about.height.dial'), HEIGHT, cm, change)}
          aria-valuetext={inCm}
          testID="about-height-dial"
          style={styles.dial}
        >
          <Dial cm={cm} dragging={dragging} />
          <View style={styles.middle}>
            {unit === 'cm' ? (
              <Reading value={cm} unit={t('about.height.unitCm')} />
            ) : (
              <Txt v="dial" maxFontSizeMultiplier={typeRules.tightScale}>
                {t('about.height.ftIn', cmToFtIn(cm))}
              </Txt>
            )}
            <Txt v="hint" color="fg3" align="center" maxFontSizeMultiplier={typeRules.tightScale}>
              {unit === 'cm' ? t('about.height.hint') : inCm}
            </Txt>
          </View>
        </View>
      </GestureDetector>
      <Steps name="height" less={t('about.height.less')} more={t('about.height.more')} onStep={step} />
      <PreferNot
        hug
        selected={!!draft.heightUndisclosed}
        onPress={() => set({ heightUndisclosed: true, heightCm: null })}
      />
    </View>
  );
}

const TRACK = arcTo(HEIGHT.max);
const TENS = ticksFrom(HEIGHT.min, 74);
const FIVES = ticksFrom(HEIGHT.min + 5, 79);
/** Room around the dial for the halo of its thumb. */
const BLEED = 8;
const CANVAS = DIAL + 2 * BLEED;

function Dial({ cm, dragging }: { cm: number; dragging: boolean }) {
  const { c } = useTheme();
  const { x, y } = pointAt(cm, RADIUS);
  return (
    <View style={styles.canvas}>
      <Svg
        width={CANVAS}
        height={CANVAS}
        viewBox={`${-BLEED} ${-BLEED} ${CANVAS} ${CANVAS}`}
        fill="none"
        strokeLinecap="round"
      >
        <Path d={TRACK} stroke={c.edge} strokeWidth={3} />
        <Path d={arcTo(cm)} stroke={c.fg} strokeWidth={3} />
        <Path d={TENS} stroke={c.fg3} strokeWidth={1.6} />
        <Path d={FIVES} stroke={c.fg3} strokeWidth={1} />
        {dragging && <Circle cx={x} cy={y} r={20} fill={c.fg} fillOpacity={0.12} />}
        <Circle cx={x} cy={y} r={dragging ? 12 : 10} fill={c.fg} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { alignItems: 'center', gap: 12 },
  // The buttons move up into the gap of the arc.
  dial: { width: DIAL, height: DIAL, marginBottom: -28, alignItems: 'center', justifyContent: 'center' },
  canvas: { position: 'absolute', top: -BLEED, start: -BLEED, pointerEvents: 'none' },
  middle: { maxWidth: 140, alignItems: 'center', pointerEvents: 'none' },
});
