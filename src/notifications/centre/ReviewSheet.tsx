import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { AppNotification } from '@/core/wire/notices';
import { auto } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { TextLink } from '@/ui/links';
import { Sheet } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

interface ReviewSheetProps {
  /** Null while it is closed. */
  notice: AppNotification | null;
  onClose: () => void;
}

/** What has come of a report. */
export function ReviewSheet({ notice, onClose }: ReviewSheetProps) {
  const { t } = useI18n();
  // The text stays while the sheet goes down.
  const [body, setBody] = useState('');
  if (notice && notice.body !== body) setBody(notice.body);

  function getHelp() {
    onClose();
    router.push('/safety/urgent');
  }

  return (
    <Sheet open={notice !== null} onClose={onClose} label={t('j9.n.review')} testID="review-sheet">
      <SheetTop title={t('j9.n.review')} />
      {!!body && <Txt color="fg2">{auto(body)}</Txt>}
      <View style={styles.ways}>
        <Button kind="ink" label={t('j9.u.nOk')} onPress={onClose} testID="review-ok" />
        <TextLink label={t('j6.submitted.urgent')} onPress={getHelp} testID="review-urgent" />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ ways: { marginTop: 8, gap: 4 } });
