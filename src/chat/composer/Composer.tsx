import { useState, type Ref } from 'react';
import { Platform, StyleSheet, TextInput, View } from 'react-native';
import { useStore } from 'zustand';

import { useI18n } from '@/i18n/use-i18n';
import { keepsFocus, useInputLook } from '@/ui/fields/input-look';
import { Dg } from '@/ui/glyphs/glyphs';
import { flatLook } from '@/ui/looks';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { SQUARE } from './composer-look';
import { MicButton } from './MicButton';
import { PlusButton } from './PlusButton';
import { RecordingStrip } from './RecordingStrip';
import { useVoiceHold } from './use-voice-hold';
import type { RecordedVoice } from './voice-hold';

const MAX_LENGTH = 4_000;

/** The phone's field grows with its text by itself. */
const GROWS = Platform.OS === 'web' ? ({ fieldSizing: 'content' } as object) : null;

interface ComposerProps {
  value: string;
  onChangeText: (text: string) => void;
  onSend: () => void;
  onAttach: () => void;
  attachOpen: boolean;
  /** Without it there is no microphone, and an empty text can be sent: a caption. */
  onRecorded?: (voice: RecordedVoice) => void;
  onHeight: (height: number) => void;
  idPrefix?: string;
  ref?: Ref<TextInput>;
}

export function Composer({
  value,
  onChangeText,
  onSend,
  onAttach,
  attachOpen,
  onRecorded,
  onHeight,
  idPrefix = 'j5',
  ref,
}: ComposerProps) {
  const theme = useTheme();
  const { t, dir } = useI18n();
  const input = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  const hold = useVoiceHold(onRecorded);
  const recording = useStore(hold.state, (now) => now.recording);
  const sends = !recording && (!onRecorded || value.trim() !== '');

  return (
    <View
      testID={`${idPrefix}-composer`}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      style={styles.composer}
    >
      <View style={styles.row}>
        {/* Hidden, not gone: with the field the keyboard would go, and the microphone slip from under the finger. */}
        <View aria-hidden={recording} style={[styles.row, styles.fill, recording && styles.hidden]}>
          <PlusButton open={attachOpen} onPress={onAttach} testID={`${idPrefix}-attach`} />
          <TextInput
            {...input.props}
            ref={ref}
            testID={`${idPrefix}-input`}
            multiline
            maxLength={MAX_LENGTH}
            value={value}
            onChangeText={onChangeText}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            placeholder={t('j5.thread.placeholder')}
            accessibilityLabel={t('j5.thread.placeholder')}
            style={[
              input.style,
              styles.field,
              flatLook(theme, 'field', focused && value ? 'fg' : 'edge'),
              GROWS,
            ]}
          />
        </View>
        {recording && <RecordingStrip hold={hold} />}
        {sends ? (
          <PressableScale
            {...keepsFocus}
            testID={`${idPrefix}-send`}
            accessibilityLabel={t('j5.thread.send')}
            onPress={onSend}
            style={[SQUARE, { backgroundColor: theme.c.accent }]}
          >
            <Dg name="send" color="accentOn" />
          </PressableScale>
        ) : (
          <MicButton hold={hold} />
        )}
      </View>
      {recording && (
        <Txt v="meta" color="fg3" align="center">
          {t('j5.voice.limit')}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { gap: 4, paddingTop: 8, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  fill: { flex: 1 },
  hidden: { position: 'absolute', start: 0, end: 56, opacity: 0, pointerEvents: 'none' },
  field: {
    minHeight: 50,
    maxHeight: 140,
    paddingHorizontal: 14,
    paddingVertical: 12.5,
    borderRadius: 16,
    fontSize: 15,
    lineHeight: 23,
  },
});
