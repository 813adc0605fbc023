import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { PressableScale, touchSlop } from '@/ui/PressableScale';
import { ROOMY_SUB, RowText } from '@/ui/rows/RowText';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { Standing } from '../standing';

export function StatusCard({ standing }: { standing: Standing }) {
  const { t } = useI18n();
  const { c } = useTheme();
  const title = t(standing.title);
  const sub = t(standing.sub);
  return (
    <Card
      edged
      accessible
      accessibilityLabel={`${title}. ${sub}`}
      testID="safety-status"
      style={styles.status}
    >
      <View style={[styles.ring, { borderColor: c.edge }]}>
        <View style={[styles.dot, { backgroundColor: standing.verified ? c.verified : c.fg3 }]} />
      </View>
      <RowText label={title} sub={sub} strong subType={ROOMY_SUB} />
    </Card>
  );
}

const LINES = [
  ['visibility', '/safety/privacy'],
  ['incognito', '/safety/incognito'],
  ['location', '/settings/location'],
] as const;

const LINE_HEIGHT = 30;

export function SummaryCard({ standing }: { standing: Standing }) {
  const { t, lang } = useI18n();
  return (
    <Card edged style={styles.summary}>
      {LINES.map(([line, path]) => (
        <PressableScale
          key={line}
          accessibilityLabel={listed(lang, t(`j6.summary.${line}`), t(standing[line]))}
          hitSlop={touchSlop(LINE_HEIGHT)}
          onPress={() => router.push(path)}
          testID={`safety-summary-${line}`}
          style={styles.line}
        >
          <Txt size={14} style={styles.label}>
            {t(`j6.summary.${line}`)}
          </Txt>
          <Txt size={14} color="fg2" align="end" style={styles.value}>
            {t(standing[line])}
          </Txt>
        </PressableScale>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14, paddingHorizontal: 16 },
  ring: {
    width: 26,
    height: 26,
    borderRadius: 13,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
  // The lines' touch areas meet and don't overlap.
  summary: { gap: 14, paddingVertical: 12, paddingHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: LINE_HEIGHT },
  label: { flexGrow: 1, flexShrink: 1 },
  value: { flexShrink: 1 },
});
