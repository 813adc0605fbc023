import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { D, E, fadeOut, rise, useRm } from '@/ui/motion';
import { floatingShadow, onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { UNDO_MS } from '../card-actions';
import { TextButton } from './TextButton';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const ARC = { d: 'M10 40 A24 24 0 0 1 50 22', fill: 'none', strokeWidth: 5, strokeLinecap: 'round' } as const;
const ARC_LENGTH = 55.3;

interface UndoToastProps {
  name: string;
  bottom: number;
  onUndo: () => void;
}

/** Its countdown starts when it is first drawn; its owner takes it away. */
export function UndoToast({ name, bottom, onUndo }: UndoToastProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  return (
    <Animated.View
      entering={rise(rm, { dy: 16 })}
      exiting={fadeOut(rm, D.exitShort)}
      role="status"
      aria-live="polite"
      testID="undo-toast"
      style={[styles.toast, floatingShadow, { bottom, backgroundColor: c.inverse }]}
    >
      <Countdown />
      <Txt size={14} lh={22} color="onInverse" style={styles.text}>
        {t('j4.undo.passed', { name })}
      </Txt>
      <TextButton label={t('j4.undo.action')} onPress={onUndo} testID="undo" />
    </Animated.View>
  );
}

function Countdown() {
  const rm = useRm();
  const spent = useSharedValue(0);
  useEffect(() => {
    spent.set(rm ? 0 : withTiming(ARC_LENGTH, { duration: UNDO_MS, easing: E.linear }));
  }, [rm, spent]);
  const emptying = useAnimatedProps(() => ({ strokeDashoffset: spent.get() }));
  return (
    <View aria-hidden>
      <Svg width={26} height={26} viewBox="0 0 64 64">
        <Path {...ARC} stroke={onPhoto.guide} />
        <AnimatedPath
          {...ARC}
          stroke={onPhoto.mark}
          strokeDasharray={[ARC_LENGTH, ARC_LENGTH]}
          animatedProps={emptying}
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    start: 16,
    end: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 16,
  },
  text: { flex: 1 },
});
