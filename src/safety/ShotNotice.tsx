import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { NewsView } from '@/ui/live';
import { exitDown, rise, useRm } from '@/ui/motion';
import { floatingShadow, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

/** Tells whoever took a screenshot why the photos aren't in it. */
export function ShotNotice({ name }: { name?: string | null }) {
  const { t } = useI18n();
  const { c } = useTheme();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  const bottom = Math.max(40, insets.bottom + 12, keyboard + 12);
  return (
    <NewsView
      role="alert"
      testID="shot-notice"
      entering={rise(rm)}
      exiting={exitDown(rm)}
      style={[styles.card, floatingShadow, { bottom, backgroundColor: c.overlay, borderColor: c.edge }]}
    >
      <SafetyMark width={24} />
      <View style={styles.texts}>
        <Txt v="rowLabelStrong">{t('j6.shot.title')}</Txt>
        <Txt size={13} lh={23} color="fg2">
          {name ? t('j6.shot.body', { name }) : t('j6.u.shotBodyNoName')}
        </Txt>
      </View>
    </NewsView>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    start: 16,
    end: 16,
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 18,
    pointerEvents: 'none',
  },
  texts: { flex: 1, gap: 4 },
});
