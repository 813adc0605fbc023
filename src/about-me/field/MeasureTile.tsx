import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedReaction, withSequence, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import type { MeasureName } from '@/ui/glyphs/drawings';
import { Dg, DgKnock, DgMeasure } from '@/ui/glyphs/glyphs';
import { flatLook } from '@/ui/looks';
import { D, E, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

const OVERSHOOT = { height: 0.05, weight: 0.04 };
const SPRING = { damping: 9, stiffness: 220, mass: 0.6 };

interface MeasureTileProps {
  name: MeasureName;
  /** From 0 to 1. */
  value: number;
  /** Each increase plays a bounce. */
  settled: number;
}

/** The glyph of height or weight, which moves along with its picker. */
export function MeasureTile({ name, value, settled }: MeasureTileProps) {
  const theme = useTheme();
  const rm = useRm();
  const position = useTiming(value, { duration: rm ? 0 : D.fast, easing: E.move });
  const [drawn, setDrawn] = useState(value);

  useAnimatedReaction(
    () => Math.round(position.get() * 2000) / 2000,
    (now, before) => {
      if (now !== before) scheduleOnRN(setDrawn, now);
    },
  );

  const bounce = useEffectEvent(() => {
    if (rm) return;
    const beyond = withTiming(Math.min(1, value + OVERSHOOT[name]), { duration: D.fast, easing: E.dot });
    position.set(withSequence(beyond, withSpring(value, SPRING)));
  });
  useEffect(() => {
    if (settled) bounce();
  }, [settled]);

  const look = flatLook(theme, 'raised', 'edge');
  return (
    <View style={[styles.tile, look]}>
      <DgKnock color="raised">
        <DgMeasure name={name} value={drawn} size={24} active />
        {name === 'weight' && (
          <View style={[styles.lock, look]}>
            <Dg name="lock" size={12} color="fg2" />
          </View>
        )}
      </DgKnock>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  lock: { position: 'absolute', bottom: -6, end: -6, padding: 2, borderRadius: 9 },
});
