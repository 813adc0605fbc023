import { createContext, use, type ReactNode } from 'react';
import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { css } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { gradient } from '../gradient';
import { DL, useRm } from '../motion';
import { useTheme } from '../theme';

const Lit = createContext(false);

/** Stands in for content that loads; one light passes over all boxes inside, once. */
export function SkeletonGroup({ children }: { children: ReactNode }) {
  const { t } = useI18n();
  const rm = useRm();
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel={t('common.loading')} aria-busy>
      <Lit value={!rm}>{children}</Lit>
    </View>
  );
}

interface SkeletonBoxProps {
  width: DimensionValue;
  height: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

export function SkeletonBox({ width, height, radius = 6, style }: SkeletonBoxProps) {
  const { c } = useTheme();
  return (
    <View
      style={[{ width, height, borderRadius: radius, backgroundColor: c.well, overflow: 'hidden' }, style]}
    >
      {use(Lit) && <Band />}
    </View>
  );
}

function Band() {
  const { c } = useTheme();
  const light = `linear-gradient(90deg, ${c.well} 30%, ${c.skeletonHighlight} 50%, ${c.well} 70%)`;
  return <Animated.View style={[styles.band, gradient(light)]} />;
}

const across = css.keyframes({
  from: { transform: [{ translateX: '-60%' }] },
  to: { transform: [{ translateX: '60%' }] },
});

const styles = css.create({
  band: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    // Two and a half boxes wide and centred, so that it moves the same way in both reading directions.
    start: '-75%',
    end: '-75%',
    // Out of sight, before and after.
    transform: [{ translateX: '60%' }],
    animationName: across,
    animationDuration: DL.skeleton.pass,
    animationTimingFunction: 'linear',
  },
});
