import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { TextLink } from '@/ui/links';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const PROMISES = ['numbers', 'hangUp', 'recorded'] as const;

interface ConsentSheetProps {
  open: boolean;
  name: string;
  onClose: () => void;
  onCall: () => void;
}

/** Before the first call in a conversation. */
export function ConsentSheet({ open, name, onClose, onCall }: ConsentSheetProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const title = t('j5.consent.title', { name });
  return (
    <Sheet open={open} onClose={onClose} label={title} testID="j5-consent">
      <SheetTop title={title} />
      <SheetScrollView contentContainerStyle={styles.lines}>
        {PROMISES.map((promise) => (
          <View key={promise} style={styles.line}>
            <View style={[styles.dot, { backgroundColor: c.fg3 }]} />
            <Txt lh={26} color="fg2" style={styles.words}>
              {t(`j5.consent.${promise}`)}
            </Txt>
          </View>
        ))}
      </SheetScrollView>
      <Button testID="j5-consent-call" kind="ink" size={52} label={t('j5.consent.call')} onPress={onCall} />
      <TextLink
        testID="j5-consent-notnow"
        kind="secondary"
        label={t('j5.consent.notNow')}
        onPress={onClose}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 6, marginBottom: 6 },
  line: { flexDirection: 'row', gap: 10 },
  dot: { width: 6, height: 6, marginTop: 10, borderRadius: 3 },
  words: { flex: 1 },
});
