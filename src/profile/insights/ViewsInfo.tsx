import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { ROOMY_SUB, RowText } from '@/ui/rows/RowText';

const RULES = [
  ['views', DG.eye],
  ['who', DG.lock],
  ['interested', DG.interest],
  ['updates', DG.clock],
] as const;

/** The info button, with its sheet. */
export function ViewsInfo({ size, testID }: { size?: number; testID: string }) {
  const { t } = useI18n();
  const [open, setOpen] = useState(false);
  return (
    <>
      <IconButton
        icon={DG.info}
        size={size}
        glyph={20}
        hang="end"
        label={t('j7.u.insights.info.title')}
        onPress={() => setOpen(true)}
        testID={testID}
      />
      <ViewsInfoSheet open={open} onClose={() => setOpen(false)} />
    </>
  );
}

/** How the numbers are counted. */
function ViewsInfoSheet({ open, onClose }: { open: boolean; onClose: () => void }) {
  const { t } = useI18n();
  const title = t('j7.u.insights.info.title');
  return (
    <Sheet open={open} onClose={onClose} label={title} testID="j7-insights-info">
      <SheetTop title={title} />
      <SheetScrollView contentContainerStyle={styles.rules}>
        {RULES.map(([rule, icon]) => (
          <View key={rule} style={styles.rule}>
            <IconTile icon={icon} size={36} />
            <RowText
              strong
              label={t(`j7.u.insights.info.${rule}`)}
              sub={t(`j7.u.insights.info.${rule}Body`)}
              subType={ROOMY_SUB}
            />
          </View>
        ))}
      </SheetScrollView>
      <Button kind="ink" label={t('j7.u.insights.info.ok')} onPress={onClose} testID="j7-insights-info-ok" />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  rules: { gap: 14 },
  rule: { flexDirection: 'row', gap: 12 },
});
