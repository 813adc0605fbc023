import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Grabber } from '@/ui/controls/Grabber';
import { ArcLoader } from '@/ui/controls/loaders';
import { Sheet } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

interface VoiceSheetProps {
  open: boolean;
  /** The number that rings, as the member may see it. */
  target: string;
  onClose: () => void;
}

export function VoiceSheet({ open, target, onClose }: VoiceSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet
      open={open}
      onClose={onClose}
      label={t('j1.voice.title')}
      ground="overlay"
      padding={{ top: 12, side: 22 }}
      testID="voice-sheet"
      contentStyle={styles.sheet}
    >
      <Grabber />
      <ArcLoader size={48} label={t('common.loading')} appearAfter={0} />
      <View style={styles.text}>
        <Txt v="sheetTitle" align="center" accessibilityRole="header">
          {t('j1.voice.title')}
        </Txt>
        <Txt size={14} color="fg2" align="center">
          {t('j1.voice.body')}
        </Txt>
        <Txt size={14} color="fg3" align="center" tabular>
          {ltr(target)}
        </Txt>
      </View>
      <Button label={t('common.close')} onPress={onClose} testID="voice-close" />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', gap: 18 },
  text: { alignSelf: 'stretch', gap: 8 },
});
