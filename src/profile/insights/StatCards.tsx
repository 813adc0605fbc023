import { StyleSheet, View } from 'react-native';

import type { InsightCounts } from '@/core/wire/insights';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { Card } from '@/ui/Card';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

const STATS = {
  views: { icon: DG.eye, field: 'profileViews30d' },
  interested: { icon: DG.interest, field: 'interestedInYou30d' },
} as const;

const ORDER = { tab: ['views', 'interested'], insights: ['interested', 'views'] } as const;

interface StatCardsProps {
  /** null: not to be had; absent: still loading. */
  counts?: InsightCounts | null;
  place: keyof typeof ORDER;
}

export function StatCards(props: StatCardsProps) {
  const stacked = useLargeText(1);
  return (
    <View style={[styles.pair, stacked && styles.stacked]}>
      {ORDER[props.place].map((stat) => (
        <StatCard key={stat} stat={stat} {...props} />
      ))}
    </View>
  );
}

function StatCard({ stat, counts, place }: StatCardsProps & { stat: keyof typeof STATS }) {
  const { t, lang, num } = useI18n();
  const alone = useLargeText(1);
  const { icon, field } = STATS[stat];
  const label = t(`j7.u.insights.${stat}`);
  const number = counts && num(counts[field]);
  const line = counts
    ? t(`j7.u.insights.${stat}${place === 'tab' ? 'SubTab' : 'Sub'}`)
    : counts === null && t('j7.u.insights.unavailable');

  return (
    <Card
      accessible
      accessibilityLabel={listed(lang, label, number, line)}
      padding={12}
      gap={4}
      testID={`j7-stat-${stat}`}
      style={[styles.card, !alone && styles.half]}
    >
      <View style={styles.head}>
        <Icon as={icon} size={18} color="fg2" />
        <Txt
          v="preview"
          weight={500}
          color="fg2"
          numberOfLines={1}
          maxFontSizeMultiplier={typeRules.cellScale}
          style={styles.label}
        >
          {label}
        </Txt>
      </View>
      {number && (
        <Txt size={26} lh={34} weight={700} tabular>
          {number}
        </Txt>
      )}
      {line ? (
        <Txt v="hint" color="fg3" numberOfLines={2}>
          {line}
        </Txt>
      ) : (
        <SkeletonGroup>
          <SkeletonBox width={56} height={26} radius={8} style={styles.box} />
        </SkeletonGroup>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 8 },
  stacked: { flexDirection: 'column' },
  card: { minHeight: 108 },
  half: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flex: 1 },
  box: { marginTop: 4 },
});
