import { ArrowUpIcon } from 'phosphor-react-native/src/icons/ArrowUp';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { Icon } from '@/ui/Icon';
import { D, fadeOut, rise, useRm } from '@/ui/motion';
import { floatingShadow, typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { TextButton } from './TextButton';

/** Height of a banner with two lines of text. */
const BANNER = 66;
/** What large texts make of one; whatever is higher are two, of which the hint covers the lower. */
const TALLEST = 94;

/** From the header's end to where the feed begins. */
export interface Banners {
  top: number;
  bottom: number;
}

interface FirstHintProps {
  /** The note lies on the full-bleed photo, the toast above the bar. */
  variant: 'note' | 'toast';
  /** Where there are any, the hint covers the lowest, and no face. */
  banners: Banners | null;
  bottom: number;
  onDismiss: () => void;
}

export function FirstHint({ variant, banners, bottom, onDismiss }: FirstHintProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const note = variant === 'note';
  const { fontScale } = useWindowDimensions();
  const free = note ? { top: insets.top + 12 } : { bottom };
  const scale = Math.min(fontScale, typeRules.tightScale);
  const onBanners = banners && { top: banners.top + 4, height: banners.bottom - banners.top - 12 };
  return (
    <Animated.View
      entering={rise(rm, { delay: note ? D.story : 0 })}
      exiting={fadeOut(rm)}
      // As a style a browser would not know it.
      pointerEvents="box-none"
      style={[styles.place, onBanners ?? free]}
    >
      <View
        accessibilityRole={note ? 'text' : 'alert'}
        testID="first-hint"
        style={[
          styles.hint,
          floatingShadow,
          { backgroundColor: dark ? c.raised : c.inverse },
          note ? styles.note : styles.toast,
          onBanners && styles.onBanner,
          onBanners && onBanners.height > TALLEST * scale && { maxHeight: BANNER * scale },
          dark && { borderWidth: 1, borderColor: c.edge },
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
  onBanner: { marginHorizontal: 18, borderRadius: 14, flexGrow: 1, paddingVertical: 4 },
  text: { flex: 1 },
});
