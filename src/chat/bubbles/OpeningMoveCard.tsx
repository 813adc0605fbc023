import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { MessageText } from './MessageText';

/** The other person's first words. */
export function OpeningMoveCard({ name, body }: { name: string; body: string }) {
  const { c, card } = useTheme();
  const { t } = useI18n();
  const side = useSide();
  return (
    <View
      testID="j5-opening-move"
      style={[styles.card, card, { alignSelf: side.theirs, backgroundColor: c.raised }]}
    >
      <Txt v="caption" color="fg3">
        {t('j5.thread.openingMove', { name })}
      </Txt>
      <MessageText text={body} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: '84%', gap: 2, paddingHorizontal: 14, paddingVertical: 12, borderRadius: 16 },
});
