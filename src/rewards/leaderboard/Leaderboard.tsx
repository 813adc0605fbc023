import { router } from 'expo-router';
import { useState } from 'react';

import type { LeaderboardPage } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { TwoTabs } from '@/ui/choice/TwoTabs';
import { PushedHeader } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Screen } from '@/ui/Screen';
import { EmptyState } from '@/ui/states/EmptyState';

import { leadTo } from '../lead-to';
import { usePointsSummary } from '../points-api';
import { AchievementSheet } from './AchievementSheet';
import { LifetimeStrip, MeBar, NotJoinedBar } from './bars';
import { Board, BoardSkeleton } from './Board';
import { BoardPager } from './BoardPager';
import { PeriodHeader } from './PeriodHeader';
import { ReportSheet, type Reported } from './ReportSheet';
import { useBoard } from './use-board';
import { viewKind } from './viewed-board';

/** The weekly and the monthly ranking of those who joined it under a nickname. */
export function Leaderboard() {
  const { t } = useI18n();
  const summary = usePointsSummary().data;
  const { kind, page, period, unreachable, error, refetch, leads, turn } = useBoard();
  const [reported, setReported] = useState<Reported | null>(null);
  useNoticeDestination('/leaderboard', page ? 'ready' : 'loading');

  const settings = (
    <IconButton
      icon={DG.settings}
      hang="end"
      label={t('j11b.lb.settings')}
      onPress={() => router.push(page?.joined ? '/leaderboard/settings' : '/leaderboard/join')}
      testID="board-settings"
    />
  );
  if (summary?.enabled === false) {
    return (
      <Screen testID="leaderboard">
        {/* Whoever is on the board can still leave it. */}
        <PushedHeader title={t('j11b.lb.title')} mark={false} end={page?.joined && settings} />
        <EmptyState message={t('j11b.paused')} testID="board-paused" />
      </Screen>
    );
  }

  return (
    <>
      <Screen scroll testID="leaderboard" footer={page && footerOf(page)}>
        <PushedHeader title={t('j11b.lb.title')} mark={false} end={settings} />
        <TwoTabs
          value={kind}
          onChange={viewKind}
          options={[
            { value: 'week', label: t('j11b.lb.weekly') },
            { value: 'month', label: t('j11b.lb.monthly') },
          ]}
          testID="board-tabs"
        />
        {summary && (
          <LifetimeStrip
            available={summary.available}
            lifetime={summary.lifetime}
            onPress={() => leadTo('/points')}
          />
        )}
        <PeriodHeader period={period} leads={leads} onTurn={turn} />
        {unreachable ? (
          <NetworkErrorView error={error} onRetry={() => void refetch()} />
        ) : page ? (
          <BoardPager kind={kind} leads={leads} onTurn={turn}>
            <Board
              page={page}
              kind={kind}
              onReport={(row) => setReported({ row, periodKey: period?.key ?? '' })}
            />
          </BoardPager>
        ) : (
          <BoardSkeleton />
        )}
      </Screen>
      <ReportSheet reported={reported} onClose={() => setReported(null)} />
      <AchievementSheet page={page} />
    </>
  );
}

/** Where the member stands, unless the podium says it. */
function footerOf({ rows, joined, me, nickname }: LeaderboardPage) {
  if (!rows?.length) return null;
  if (!joined) return <NotJoinedBar onJoin={() => router.push('/leaderboard/join')} />;
  const onPodium = rows.slice(0, 3).some(({ isMe }) => isMe);
  return me && !onPodium ? <MeBar me={me} nickname={nickname ?? ''} /> : null;
}
