import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { LedgerEntry } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { entryDetail, type Standing } from './entry-detail';
import type { LockIn } from './lock-in';

interface EntrySheetProps {
  /** As it is now: it may lock in under the open sheet. None while it is closed. */
  entry: LedgerEntry | undefined;
  now: Standing;
  lockIn: LockIn;
  onClose: () => void;
}

export function EntrySheet({ entry, now, lockIn, onClose }: EntrySheetProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  // The text stays while the sheet goes down.
  const [shown, setShown] = useState(entry);
  if (entry && entry !== shown) setShown(entry);
  if (!shown) return null;

  const title = t(`j11b.entry.${shown.type}`);
  const { body, rows, foot } = entryDetail(shown, now, lang, lockIn);
  return (
    <Sheet open={entry !== undefined} onClose={onClose} label={title} testID="entry-sheet">
      <SheetTop title={title} />
      <SheetScrollView contentContainerStyle={styles.told}>
        <Txt color="fg2">{body}</Txt>
        <View style={[styles.box, { backgroundColor: c.fill }]}>
          {rows.map(({ label, value }) => (
            <View key={label} style={styles.row}>
              <Txt size={14} color="fg2">
                {label}
              </Txt>
              <Txt size={14} weight={700} tabular align="end" style={styles.value}>
                {value}
              </Txt>
            </View>
          ))}
        </View>
        <Txt v="caption" color="fg3">
          {foot}
        </Txt>
      </SheetScrollView>
      <Button kind="ink" label={t('j11b.detail.ok')} onPress={onClose} testID="entry-ok" />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  told: { gap: 12 },
  box: { borderRadius: 16, paddingVertical: 6, paddingHorizontal: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 40, paddingVertical: 6 },
  value: { flex: 1 },
});
