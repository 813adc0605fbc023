import { useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { playApi } from '@/cards/play/play-api';
import { newClientId } from '@/core/client-id';
import { isToneCheck } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { firstStrong } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useInputLook } from '@/ui/fields/input-look';
import { Dg } from '@/ui/glyphs/glyphs';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { ToneDialog } from '../../ToneDialog';

const LINE_MAX = 120;

/** One id for one wording, so that a line sent again after a lost answer stands once. */
function useLineId() {
  const last = useRef({ line: '', id: '' });
  return (line: string): string => {
    if (last.current.line !== line) last.current = { line, id: newClientId() };
    return last.current.id;
  };
}

interface FirstLineProps {
  roundId: string;
  name: string;
  onSent: () => void;
}

/** The first words to whoever was found; they open the conversation. */
export function FirstLine({ roundId, name, onSent }: FirstLineProps) {
  const { c } = useTheme();
  const { t, dir } = useI18n();
  const look = useInputLook(dir);
  const showError = useApiErrorToast();
  const sending = useSingleFlight();
  const idOf = useLineId();
  const [text, setText] = useState('');
  const [sent, setSent] = useState<string | null>(null);
  const [mayUpset, setMayUpset] = useState(false);
  const line = text.trim();

  function send(confirmTone = false) {
    setMayUpset(false);
    if (!line) return;
    sending.run(() =>
      playApi.glanceOpeningLine(roundId, line, idOf(line), confirmTone).then(
        () => {
          void queryClient.invalidateQueries({ queryKey: keys.chat.threads });
          setSent(line);
          dismissKeyboard();
          onSent();
        },
        (error: unknown) => {
          if (isToneCheck(error)) setMayUpset(true);
          else showError(error);
        },
      ),
    );
  }

  if (sent !== null) {
    return (
      <View style={styles.sent}>
        <View testID="j8-glance-line-sent" style={[styles.bubble, { backgroundColor: c.fill }]}>
          <Txt size={14.5} lh={24} writing={firstStrong(sent) ?? undefined}>
            {sent}
          </Txt>
        </View>
        <Txt size={12.5} lh={20} color="fg2" align="center">
          {t('j8.glance.firstLineSent', { name })}
        </Txt>
      </View>
    );
  }
  const idle = !line || sending.busy;
  return (
    <View testID="j8-glance-line-box" style={[styles.box, { borderColor: c.fg, backgroundColor: c.field }]}>
      <TextInput
        {...look.props}
        autoFocus
        multiline
        value={text}
        // What is on its way can't be changed any more; not "editable", which would close the keyboard.
        onChangeText={(next) => sending.busy || setText(next)}
        maxLength={LINE_MAX}
        accessibilityLabel={t('j8.glance.firstLineLabel')}
        testID="j8-glance-line"
        style={[look.style, styles.input]}
      />
      <View style={styles.foot}>
        <Txt v="caption" tabular color="fg3">
          {t('j8.glance.firstLineCount', { n: [...text].length, max: LINE_MAX })}
        </Txt>
        <PressableScale
          accessibilityLabel={t('j5.tone.send')}
          accessibilityState={{ disabled: idle, busy: sending.busy }}
          disabled={idle}
          onPress={() => send()}
          testID="j8-glance-line-send"
          style={[styles.send, { backgroundColor: c.inkButton, opacity: line ? 1 : 0.45 }]}
        >
          <Dg name="send" size={20} color="onInkButton" />
        </PressableScale>
      </View>
      <ToneDialog
        open={mayUpset}
        onEdit={() => setMayUpset(false)}
        onSend={() => send(true)}
        testID="j8-glance-tone"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 120, borderRadius: 18, borderWidth: 1, padding: 12, gap: 8 },
  input: { fontSize: 14.5, lineHeight: 24, padding: 0, textAlignVertical: 'top' },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  send: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  sent: { gap: 10, alignItems: 'center' },
  bubble: { maxWidth: '100%', borderRadius: 16, paddingHorizontal: 14, paddingVertical: 10 },
});
