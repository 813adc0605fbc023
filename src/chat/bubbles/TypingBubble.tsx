import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useBubbleBox, useSide } from '@/ui/bubbles/bubble-look';
import { TypingDots } from '@/ui/controls/loaders';
import { labelled } from '@/ui/labelled';

export function TypingBubble({ name }: { name: string }) {
  const { t } = useI18n();
  const side = useSide();
  const box = useBubbleBox(false);
  return (
    <View
      testID="j5-typing"
      aria-live="polite"
      {...labelled('image', t('j5.thread.typing', { name }))}
      style={[styles.bubble, box, { alignSelf: side.theirs }]}
    >
      <TypingDots />
    </View>
  );
}

const styles = StyleSheet.create({ bubble: { paddingHorizontal: 16, paddingVertical: 16 } });
