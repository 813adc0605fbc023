import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { serviceNow } from '@/core/service-clock';
import type { LedgerEntry, PointsSummary } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { PushedHeader } from '@/ui/controls/headers';
import { DG } from '@/ui/glyphs/glyphs';
import { Screen } from '@/ui/Screen';

import { entriesOf } from '../history/held-pages';
import { paceDays } from '../journey/journey';
import { StationMoment } from '../journey/StationMoment';
import { LinkCard } from '../kit/LinkCard';
import { RulesAccordion } from '../kit/RulesAccordion';
import { BalanceCards } from '../ledger/BalanceCards';
import { EntrySheet } from '../ledger/EntrySheet';
import { leadTo } from '../lead-to';
import { useLockIn } from '../ledger/use-lock-in';
import { Paused } from '../Paused';
import { usePointsHistory, usePointsSummary } from '../points-api';
import { capital, ordinal, ruleSlots, word } from '../wording';
import { EarnRows } from './EarnRows';
import { RecentChanges } from './RecentChanges';
import { TodayCard } from './TodayCard';
import { useStation } from './use-station';

export function Rewards() {
  const { t } = useI18n();
  const summary = usePointsSummary();
  const { data, isFetching } = summary;
  useNoticeDestination('/points', data ? 'ready' : 'loading');
  return (
    <Screen scroll gap={14} testID="rewards" contentStyle={styles.page}>
      <PushedHeader title={t('j11b.title')} mark={false} />
      <FirstLoadGate query={summary} skeleton={<PageSkeleton />}>
        {data?.enabled ? <Page summary={data} settled={!isFetching} /> : <Paused />}
      </FirstLoadGate>
    </Screen>
  );
}

function Page({ summary, settled }: { summary: PointsSummary; settled: boolean }) {
  const { t, lang } = useI18n();
  const history = usePointsHistory();
  const entries = entriesOf(history.data);
  const lockIn = useLockIn(summary);
  const slots = ruleSlots(summary.rules, lang);

  const { entry: asked } = useLocalSearchParams<{ entry?: string }>();
  const [dismissed, setDismissed] = useState<string>();
  const [tapped, setTapped] = useState<string | null>(null);
  const due = asked !== undefined && asked !== dismissed;
  const opened = entries.find(({ id }) => id === (tapped ?? (due && asked)));
  // What a notice tells of comes first: its sheet would lie over the station's moment.
  const station = useStation(summary, settled && !opened && !(due && history.isPending));

  return (
    <>
      <BalanceCards available={summary.available} lifetime={summary.lifetime} />
      <RecentChanges history={history} entries={entries} lockIn={lockIn} onOpen={setTapped} />
      <View style={styles.group}>
        <TodayCard summary={summary} lockIn={lockIn} />
        <LinkCard
          icon={DG.podium}
          title={t('j11b.board.card.title')}
          sub={t('j11b.board.card.sub')}
          onPress={() => leadTo('/leaderboard')}
          testID="points-leaderboard"
        />
        <EarnRows per={slots.per} />
        <RulesAccordion
          title={t('j11b.rules.title')}
          lines={([1, 2, 3, 4] as const).map((n) => t(`j11b.rules.${n}`, slots))}
          more={t('j11b.rules.more')}
          onMore={() => router.push('/points/faq')}
          testID="points-rules"
        />
      </View>
      <EntrySheet
        entry={opened}
        now={{ available: summary.available, outstanding: summary.outstandingCorrection }}
        lockIn={lockIn}
        onClose={() => {
          setTapped(null);
          setDismissed(asked);
        }}
      />
      {station.shown !== null && (
        <Moment station={station.shown} summary={summary} entries={entries} onContinue={station.goOn} />
      )}
    </>
  );
}

interface MomentProps {
  station: number;
  summary: PointsSummary;
  entries: LedgerEntry[];
  onContinue: () => void;
}

function Moment({ station, summary, entries, onContinue }: MomentProps) {
  const { t, num, lang } = useI18n();
  const [now] = useState(serviceNow);
  const { available, rules, redeem } = summary;
  const left = capital(word(rules.stations - station, lang));
  const days = paceDays(entries, available, redeem.cost, now);
  return (
    <StationMoment
      title={t('j11b.station.title', { ordinal: ordinal(station, lang) })}
      body={
        days === null
          ? t('j11b.station.left', { left })
          : t('j11b.station.pace', { left, days: word(days, lang) })
      }
      cta={t('j11b.station.cta')}
      onContinue={onContinue}
      journey={{
        balance: available,
        stationSize: summary.station.size,
        stations: rules.stations,
        cost: redeem.cost,
        caption: t('j11b.journey.caption', { cost: num(redeem.cost) }),
      }}
    />
  );
}

function PageSkeleton() {
  return (
    <SkeletonGroup>
      <View style={styles.skeleton}>
        <View style={styles.pair}>
          <SkeletonBox width="48%" height={128} radius={20} />
          <SkeletonBox width="48%" height={128} radius={20} />
        </View>
        <SkeletonBox width="100%" height={56} radius={10} />
        <SkeletonBox width="100%" height={150} radius={20} />
        <SkeletonBox width="100%" height={168} radius={14} />
      </View>
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  group: { gap: 10, paddingTop: 6 },
  skeleton: { gap: 12 },
  pair: { flexDirection: 'row', justifyContent: 'space-between' },
});
