import { createContext, use, useEffect, type ReactNode } from 'react';
import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { gradient } from '../gradient';
import { DL, E, useRm } from '../motion';
import { useTheme } from '../theme';

const Pass = createContext<SharedValue<number> | null>(null);

/** Stands in for content that loads; one light passes over all boxes inside, once. */
export function SkeletonGroup({ children }: { children: ReactNode }) {
  const { t } = useI18n();
  const rm = useRm();
  const pass = useSharedValue(0);
  useEffect(() => {
    if (rm) return;
    pass.set(0);
    pass.set(withTiming(1, { duration: DL.skeleton.pass, easing: E.linear }));
    return () => cancelAnimation(pass);
  }, [rm, pass]);
  return (
    <View accessible accessibilityRole="progressbar" accessibilityLabel={t('common.loading')} aria-busy>
      <Pass value={rm ? null : pass}>{children}</Pass>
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
  const pass = use(Pass);
  return (
    <View
      style={[{ width, height, borderRadius: radius, backgroundColor: c.well, overflow: 'hidden' }, style]}
    >
      {pass && <Band pass={pass} />}
    </View>
  );
}

function Band({ pass }: { pass: SharedValue<number> }) {
  const { c } = useTheme();
  const light = `linear-gradient(90deg, ${c.well} 30%, ${c.skeletonHighlight} 50%, ${c.well} 70%)`;
  const moving = useAnimatedStyle(() => ({ transform: [{ translateX: `${120 * pass.get() - 60}%` }] }));
  return (
    <Animated.View
      style={[
        // Two and a half boxes wide and centred, so that it moves the same way in both reading directions.
        { position: 'absolute', top: 0, bottom: 0, start: '-75%', end: '-75%' },
        gradient(light),
        moving,
      ]}
    />
  );
}
