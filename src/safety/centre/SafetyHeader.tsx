import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { Lockup } from '@/ui/brand';
import { BackButton } from '@/ui/controls/headers';
import { fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

/** Per cent across and down, clear of the texts: by Persian letters a dot reads as one of theirs. */
// prettier-ignore
const DOTS = [[22, 6], [30, 22], [44, 12], [58, 24], [66, 8], [82, 18], [92, 8], [72, 34], [94, 36], [80, 52], [90, 62]];

export function SafetyHeader() {
  const { t } = useI18n();
  const { c, dark } = useTheme();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const large = useLargeText();
  const ink = { backgroundColor: c.fg, opacity: dark ? 0.1 : 0.14 };
  return (
    <View style={[styles.header, { minHeight: 186 + top, paddingTop: top }]}>
      <Animated.View aria-hidden entering={fadeIn(rm, { duration: 540 })} style={styles.field}>
        {!large &&
          DOTS.map(([across, down]) => (
            <View key={across} style={[styles.dot, ink, { start: `${across}%`, top: `${down}%` }]} />
          ))}
      </Animated.View>
      <BackButton />
      <View style={styles.texts}>
        <Lockup size={24} />
        <Txt size={26} weight={700} accessibilityRole="header">
          {t('j6.tab.title')}
        </Txt>
        <Txt size={14} color="fg2">
          {t('j6.tab.sub')}
        </Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { justifyContent: 'space-between', paddingHorizontal: 20, paddingBottom: 16, overflow: 'hidden' },
  field: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dot: { position: 'absolute', width: 6, height: 6, borderRadius: 3 },
  texts: { alignItems: 'flex-start', gap: 2 },
});
