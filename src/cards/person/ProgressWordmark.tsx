import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, E, useRm } from '@/ui/motion';
import { FONT_FAMILY, fontWeight, onPhoto, useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

const WORD = 'Quorel';

/** The app's name, which fills with colour from the first photo to the last. */
export function ProgressWordmark({ n, total }: { n: number; total: number }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const [width, setWidth] = useState(0);
  const progress = useTiming(total && Math.min(1, n / total), { duration: rm ? 0 : D.slow, easing: E.turn });
  const filled = useAnimatedStyle(() => ({ width: width * progress.get() }));

  return (
    <LeftToRight
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('j4.card.photos')}
      aria-valuetext={t('j4.viewer.progress', { n, total })}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Text allowFontScaling={false} style={[styles.word, styles.pale]}>
        {WORD}
      </Text>
      <Animated.View aria-hidden style={[styles.clip, filled]}>
        {/* With room to spare: the phone would break a word that only just fits. */}
        <Text allowFontScaling={false} style={[styles.word, { width: 2 * width, color: c.accent }]}>
          {WORD}
        </Text>
      </Animated.View>
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  word: {
    fontFamily: FONT_FAMILY,
    fontSize: 40,
    lineHeight: 52,
    fontWeight: fontWeight(800),
    includeFontPadding: false,
  },
  pale: { color: onPhoto.mark, opacity: 0.28 },
  clip: { position: 'absolute', left: 0, top: 0, bottom: 0, overflow: 'hidden' },
});
