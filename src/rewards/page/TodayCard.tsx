import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { PointsSummary } from '@/core/wire/points';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { CountRise } from '@/ui/accents/CountRise';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

import { Card } from '../kit/Card';
import { HourDots } from '../kit/HourDots';
import { tehranDay, type LockIn } from '../ledger/lock-in';

interface TodayCardProps {
  summary: PointsSummary;
  lockIn: LockIn;
}

/** What was earned today, and how much more counts this hour. */
export function TodayCard({ summary, lockIn: { at, date } }: TodayCardProps) {
  const { pending, hour, rules, window } = summary;
  const { t, num, lang } = useI18n();
  const hourEnd = Date.parse(hour.endsAt);
  const now = useNow(60_000, [hourEnd]);
  const { cap } = hour;
  const used = now >= hourEnd ? 0 : hour.used;
  const today = tehranDay(Date.parse(window.settlesAt)) <= date;
  const counts = t(today ? 'j11b.today.label.today' : 'j11b.today.label.tomorrow', { at });
  const leftToday = Math.floor((rules.dailyCap - pending) / rules.perAction);
  const hint =
    leftToday <= 0
      ? t('j11b.today.dayFull')
      : used >= cap
        ? t('j11b.today.full')
        : t('j11b.today.hint', { left: num(Math.min(cap - used, leftToday)), per: num(rules.perAction) });
  return (
    <Card
      label={t('j11b.today.open')}
      told={listed(lang, num(pending), counts, hint)}
      onPress={() => router.push('/points/today')}
      testID="points-today-card"
      style={styles.card}
    >
      <Txt v="meta" color="fg2">
        {counts}
      </Txt>
      <View style={styles.row}>
        <CountRise value={pending} v="balanceMd" />
        <HourDots
          used={used}
          cap={cap}
          label={t('j11b.today.dots')}
          value={t('j11b.today.dotsValue', { used: num(used), cap: num(cap) })}
        />
      </View>
      <Txt v="meta" color="fg3">
        {hint}
      </Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
