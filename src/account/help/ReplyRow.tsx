import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { keepsFocus } from '@/ui/fields/input-look';
import { NoteField } from '@/ui/fields/NoteField';
import { Dg } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

import { isSendable } from './ticket-start';
import type { useReply } from './use-reply';

interface ReplyRowProps extends ReturnType<typeof useReply> {
  autoFocus: boolean;
}

export function ReplyRow({ text, setText, pending, room, send, autoFocus }: ReplyRowProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  const idle = !isSendable(text) || pending !== null;
  return (
    <View style={styles.reply}>
      <View style={styles.field}>
        <NoteField
          look="well"
          autoFocus={autoFocus}
          value={text}
          onChangeText={setText}
          maxLength={room}
          counter={false}
          minHeight={50}
          maxHeight={100}
          placeholder={t('j7.support.message')}
          label={t('j7.support.message')}
          testID="ticket-reply"
        />
      </View>
      <PressableScale
        {...keepsFocus}
        accessibilityLabel={t('j7.support.send')}
        disabled={idle}
        onPress={send}
        testID="ticket-reply-send"
        style={[styles.send, { backgroundColor: c.accent, opacity: idle ? 0.45 : 1 }]}
      >
        <Dg name="send" color="accentOn" />
      </PressableScale>
    </View>
  );
}

const styles = StyleSheet.create({
  reply: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: { flex: 1 },
  send: {
    width: 48,
    height: 48,
    marginBottom: 1,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
