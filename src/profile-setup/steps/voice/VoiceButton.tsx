import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { PlayGlyph } from '@/ui/glyphs/small-glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

export type VoiceAction = 'rec' | 'stop' | 'play' | 'pause';

export function VoiceButton({ action, onPress }: { action: VoiceAction; onPress: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const ink = { backgroundColor: c.onInkButton };
  return (
    <PressableScale
      accessibilityLabel={t(`j3.voice.${action}`)}
      onPress={onPress}
      testID={`voice-${action === 'pause' ? 'play' : action}`}
      style={[styles.button, { backgroundColor: c.inkButton }]}
    >
      {action === 'rec' && <Dg name="mic" size={26} color="onInkButton" />}
      {action === 'stop' && <View style={[styles.square, ink]} />}
      {action === 'play' && <PlayGlyph size={26} color="onInkButton" />}
      {action === 'pause' && [0, 1].map((bar) => <View key={bar} style={[styles.bar, ink]} />)}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    width: 64,
    height: 64,
    borderRadius: 32,
  },
  square: { width: 20, height: 20, borderRadius: 5 },
  bar: { width: 5, height: 20, borderRadius: 2 },
});
