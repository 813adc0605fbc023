import { ArrowUpIcon } from 'phosphor-react-native/src/icons/ArrowUp';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { Icon } from '@/ui/Icon';
import { D, fadeOut, rise, useRm } from '@/ui/motion';
import { floatingShadow, typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { TextButton } from './TextButton';

interface FirstHintProps {
  /** The note lies on the full-bleed photo, the toast above the bar. */
  variant: 'note' | 'toast';
  /** Where the feed begins, when banners stand above it: there the hint lies on them, and not on a face. */
  under: number | null;
  bottom: number;
  onDismiss: () => void;
}

export function FirstHint({ variant, under, bottom, onDismiss }: FirstHintProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const note = variant === 'note';
  const free = note ? { top: insets.top + 12 } : { bottom };
  return (
    <Animated.View
      entering={rise(rm, { delay: note ? D.story : 0 })}
      exiting={fadeOut(rm)}
      // As a style a browser would not know it.
      pointerEvents="box-none"
      style={[styles.place, under === null ? free : { top: 0, height: under - 8 }]}
    >
      <View
        accessibilityRole={note ? 'text' : 'alert'}
        testID="first-hint"
        style={[
          styles.hint,
          floatingShadow,
          { backgroundColor: dark ? c.raised : c.inverse },
          note ? styles.note : styles.toast,
          under !== null && styles.onBanner,
          note && dark && { borderWidth: 1, borderColor: c.edge },
        ]}
      >
        {note && <Icon as={ArrowUpIcon} size={20} color="onInverse" />}
        <Txt
          size={14}
          lh={note ? 24 : 22}
          color="onInverse"
          maxFontSizeMultiplier={typeRules.tightScale}
          style={styles.text}
        >
          {t('j4.hint.scroll')}
        </Txt>
        <TextButton label={t('j4.hint.gotIt')} onPress={onDismiss} testID="hint-got-it" />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', start: 0, end: 0, justifyContent: 'flex-end' },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 13,
  },
  note: { marginHorizontal: 24, borderRadius: 18 },
  toast: { marginHorizontal: 16, borderRadius: 16 },
  // Covers the lowest banner whole, also one of two lines.
  onBanner: { marginHorizontal: 18, borderRadius: 14, minHeight: 66, paddingVertical: 5 },
  text: { flex: 1 },
});
