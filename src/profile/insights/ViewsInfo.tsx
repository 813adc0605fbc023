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

/** The info button, with the sheet that tells how the numbers are counted. */
export function ViewsInfo({ size, testID }: { size?: number; testID: string }) {
  const { t } = useI18n();
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  const title = t('j7.u.insights.info.title');
  return (
    <>
      <IconButton
        icon={DG.info}
        size={size}
        glyph={20}
        hang="end"
        label={title}
        onPress={() => setOpen(true)}
        testID={testID}
      />
      <Sheet open={open} onClose={close} label={title} testID="j7-insights-info">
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
        <Button kind="ink" label={t('j7.u.insights.info.ok')} onPress={close} testID="j7-insights-info-ok" />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  rules: { gap: 14 },
  rule: { flexDirection: 'row', gap: 12 },
});
