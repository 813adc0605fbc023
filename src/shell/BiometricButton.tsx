import { FingerprintIcon } from 'phosphor-react-native/src/icons/Fingerprint';
import { ScanSmileyIcon } from 'phosphor-react-native/src/icons/ScanSmiley';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { SweepRing } from '@/ui/controls/loaders';
import { DotSpring } from '@/ui/DotSpring';
import { Icon } from '@/ui/Icon';
import { E } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

import type { BiometricKind } from './biometric';

const SIZE = 64;
const RING = { radius: 31, stroke: 1.5 };

export type BiometricState = 'rest' | 'prompt' | 'failed' | 'success';

interface BiometricButtonProps {
  kind: BiometricKind;
  state: BiometricState;
  label: string;
  onPress: () => void;
}

export function BiometricButton({ kind, state, label, onPress }: BiometricButtonProps) {
  const { c } = useTheme();
  const flash = useSharedValue(0);

  useEffect(() => {
    if (state !== 'failed') return;
    const out = withTiming(0, { duration: 120, easing: E.cssEaseOut });
    flash.set(withSequence(withTiming(1, { duration: 40 }), withDelay(240, out)));
  }, [state, flash]);

  const edge = { rest: c.outline, failed: c.outline, prompt: 'transparent', success: c.verified }[state];
  const lit = state === 'failed' ? c.error : edge;
  const border = useAnimatedStyle(() => ({
    borderColor: interpolateColor(flash.get(), [0, 1], [edge, lit]),
  }));

  const busy = state === 'prompt';
  const disabled = busy || state === 'success';
  return (
    <PressableScale
      testID="biometric"
      accessibilityLabel={label}
      accessibilityState={{ busy, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={styles.button}
    >
      <Animated.View style={[styles.circle, border]}>
        {state === 'success' ? (
          <DotSpring size={22} color={c.verified} />
        ) : (
          <Icon as={kind === 'face' ? ScanSmileyIcon : FingerprintIcon} size={28} />
        )}
      </Animated.View>
      {busy && (
        <View style={styles.ring}>
          <SweepRing size={2 * RING.radius + RING.stroke} stroke={RING.stroke} period={1200} />
        </View>
      )}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: { width: SIZE, height: SIZE },
  circle: {
    flex: 1,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
