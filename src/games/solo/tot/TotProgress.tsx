import { StyleSheet, View } from 'react-native';

import { TOT_PAIRS } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { DotSpring } from '@/ui/DotSpring';
import { labelled } from '@/ui/labelled';
import { useTheme } from '@/ui/theme';

/** The five questions as dots; the one that is open stands out. */
export function TotProgress({ step, done }: { step: number; done: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const label = done ? t('j8.tot.yours') : t('j8.tot.progress', { n: step + 1 });
  return (
    <View {...labelled('progressbar', label)} style={styles.row}>
      {TOT_PAIRS.map(({ key }, index) =>
        index === step && !done ? (
          <DotSpring key={key} size={11} color={c.accent} animateOnMount={index > 0} />
        ) : (
          <View key={key} style={[styles.dot, { backgroundColor: done || index < step ? c.fg : c.edge }]} />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12, height: 16 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
});
