import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { useRef } from 'react';
import { Platform, View, type AccessibilityActionEvent } from 'react-native';
import { useStore } from 'zustand';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { useTheme } from '@/ui/theme';

import { SQUARE } from './composer-look';
import type { VoiceHold } from './voice-hold';

/** A browser would take the slide for scrolling or selecting. */
const KEEPS_TOUCH = Platform.OS === 'web' ? ({ touchAction: 'none', userSelect: 'none' } as object) : null;

/** By the responder system, which tells a lifted finger from a touch that the system took away. */
export function MicButton({ hold }: { hold: VoiceHold }) {
  const theme = useTheme();
  const { t, isRTL } = useI18n();
  const mode = useStore(hold.state, ({ recording, armed }) =>
    armed ? 'armed' : recording ? 'recording' : 'idle',
  );
  const touchedAt = useRef(0);

  const { label, look, glyph } = {
    idle: { label: t('j5.thread.mic'), look: flatLook(theme, 'fill', 'edge'), glyph: <Dg name="mic" /> },
    recording: {
      label: t('j5.voice.send'),
      look: flatLook(theme, 'accent', 'accent'),
      glyph: <Dg name="send" color="accentOn" />,
    },
    armed: {
      label: t('j5.voice.cancel'),
      look: flatLook(theme, 'field', 'error'),
      glyph: <Icon as={TrashIcon} color="errorText" />,
    },
  }[mode];

  // With a screen reader a double tap begins and another one sends.
  const actions =
    mode === 'idle'
      ? [{ name: 'activate' }]
      : [{ name: 'activate' }, { name: 'cancel', label: t('j5.voice.cancel') }];
  function act({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
    if (actionName === 'cancel') hold.cancel();
    else if (mode === 'idle') hold.press();
    else hold.lift();
  }

  return (
    <View
      testID="j5-mic"
      accessible
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityActions={actions}
      onAccessibilityAction={act}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }) => {
        touchedAt.current = nativeEvent.pageX;
        hold.press();
      }}
      onResponderMove={({ nativeEvent }) =>
        hold.slide((nativeEvent.pageX - touchedAt.current) * (isRTL ? 1 : -1))
      }
      onResponderRelease={hold.lift}
      onResponderTerminate={hold.cancel}
      style={[SQUARE, look, KEEPS_TOUCH]}
    >
      {/* The glyph changes during the hold, and a touch on what is gone is lost. */}
      <View style={{ pointerEvents: 'none' }}>{glyph}</View>
    </View>
  );
}
