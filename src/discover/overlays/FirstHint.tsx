import { ArrowUpIcon } from 'phosphor-react-native/src/icons/ArrowUp';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { Icon } from '@/ui/Icon';
import { D, fadeOut, rise, useRm } from '@/ui/motion';
import { floatingShadow, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { TextButton } from './TextButton';

interface FirstHintProps {
  /** The note lies on the full-bleed photo, the toast above the bar. */
  variant: 'note' | 'toast';
  /** Where the feed begins: the note keeps clear of the banners above it. */
  feedTop: number;
  bottom: number;
  onDismiss: () => void;
}

export function FirstHint({ variant, feedTop, bottom, onDismiss }: FirstHintProps) {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const note = variant === 'note';
  return (
    <Animated.View
      entering={rise(rm, { delay: note ? D.story : 0 })}
      exiting={fadeOut(rm)}
      accessibilityRole={note ? 'text' : 'alert'}
      testID="first-hint"
      style={[
        styles.hint,
        floatingShadow,
        { backgroundColor: dark ? c.raised : c.inverse },
        note ? [styles.note, { top: Math.max(120, feedTop + 14) }] : [styles.toast, { bottom }],
        note && dark && { borderWidth: 1, borderColor: c.edge },
      ]}
    >
      {note && <Icon as={ArrowUpIcon} size={20} color="onInverse" />}
      <Txt size={14} lh={note ? 24 : 22} color="onInverse" style={styles.text}>
        {t('j4.hint.scroll')}
      </Txt>
      <TextButton label={t('j4.hint.gotIt')} onPress={onDismiss} testID="hint-got-it" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  hint: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 13,
  },
  note: { start: 24, end: 24, borderRadius: 18 },
  toast: { start: 16, end: 16, borderRadius: 16 },
  text: { flex: 1 },
});
