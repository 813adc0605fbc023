import { View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { D, E } from '../motion';
import { useTheme, type Theme } from '../theme';

import { hopHeight, useHop } from './use-hop';

const DOT = 6;
const CURRENT = 9;
const GAP = 7;

/** How far from the start of the row the middle of a step lies; the current step takes more room. */
function stepCentre(step: number, current: number): number {
  'worklet';
  const before = step * (DOT + GAP) + (step > current ? CURRENT - DOT : 0);
  return before + (step === current ? CURRENT : DOT) / 2;
}

const timing = (forward: boolean) =>
  forward ? { duration: D.base, easing: E.turn } : { duration: D.retract, easing: E.move };

interface DotStepperProps {
  total: number;
  /** From 0. */
  current: number;
  skipped?: readonly number[];
}

/** The step dots of a flow of several steps. */
export function DotStepper({ total, current, skipped = [] }: DotStepperProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  const { from, to, progress } = useHop(current, timing);
  const animated = useAnimatedStyle(() => {
    const p = progress.get();
    const start = stepCentre(from.get(), to.get());
    const x = start + (stepCentre(to.get(), to.get()) - start) * p - CURRENT / 2;
    return { transform: [{ translateX: isRTL ? -x : x }, { translateY: hopHeight(p) }] };
  });

  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('common.stepOf', { step: current + 1, total })}
      aria-valuemin={1}
      aria-valuemax={total}
      aria-valuenow={current + 1}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: GAP,
        width: (total - 1) * (DOT + GAP) + CURRENT,
        height: 14,
      }}
    >
      {Array.from({ length: total }, (_, step) => (
        <View key={step} style={stepLook(c, step, current, skipped)} />
      ))}
      <Animated.View
        style={[
          {
            position: 'absolute',
            top: 2.5,
            start: 0,
            width: CURRENT,
            height: CURRENT,
            borderRadius: CURRENT / 2,
            backgroundColor: c.fg,
            pointerEvents: 'none',
          },
          animated,
        ]}
      />
    </View>
  );
}

function stepLook(c: Theme['c'], step: number, current: number, skipped: readonly number[]): ViewStyle {
  // The moving dot stands over this place.
  if (step === current) return { width: CURRENT, height: CURRENT };
  const dot = { width: DOT, height: DOT, borderRadius: DOT / 2 };
  if (skipped.includes(step)) return { ...dot, borderWidth: 1.5, borderColor: c.fg };
  return { ...dot, backgroundColor: step < current ? c.fg2 : c.edge };
}
