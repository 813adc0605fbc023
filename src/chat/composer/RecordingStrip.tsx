import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { duration } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { flatLook } from '@/ui/looks';
import { useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Ticking } from '@/ui/Ticking';
import { Txt } from '@/ui/Txt';

import { LIVE_BARS, type VoiceHold } from './voice-hold';

const PULSE = {
  animationName: { '50%': { opacity: 0.4 } },
  animationDuration: 1_200,
  animationTimingFunction: cubicBezier(0.42, 0, 0.58, 1),
  animationIterationCount: 'infinite' as const,
};

export function RecordingStrip({ hold }: { hold: VoiceHold }) {
  const theme = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const { armed, elapsed, bars } = useStore(hold.state);
  const levels = [...Array<number>(LIVE_BARS - bars.length).fill(0), ...bars];

  return (
    <View
      testID="j5-recording"
      style={[styles.strip, flatLook(theme, 'field', 'edge'), armed && styles.armed]}
    >
      <Animated.View style={[styles.dot, { backgroundColor: theme.c.error }, !rm && PULSE]} />
      <Ticking size={13}>{duration(elapsed, lang)}</Ticking>
      {armed ? (
        <Txt size={13} color="errorText" align="center" numberOfLines={1} style={styles.fill}>
          {t('j5.voice.release')}
        </Txt>
      ) : (
        <>
          <View aria-hidden style={styles.bars}>
            {levels.map((level, i) => (
              <View
                key={i}
                style={[
                  styles.bar,
                  { height: Math.max(3, Math.round(level * 0.22)), backgroundColor: theme.c.fg2 },
                ]}
              />
            ))}
          </View>
          <Txt v="meta" color="fg3" numberOfLines={1}>
            {t('j5.voice.slide')}
          </Txt>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flex: 1,
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 16,
  },
  // With the row's own gap, 34.
  armed: { marginEnd: 26 },
  fill: { flex: 1 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  bars: {
    flex: 1,
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 2.5,
    overflow: 'hidden',
  },
  bar: { width: 3, borderRadius: 1.5 },
});
