import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import type { LeaderboardAchievement, LeaderboardPage } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { useInSight } from '@/shell/use-in-sight';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

import { leaderboardApi, useLeaderboard } from './leaderboard-api';
import { periodLabel } from './period';
import { Podium } from './Podium';
import { noteAnnounced, useViewedBoard } from './viewed-board';

/** Celebrates a podium finish in a week that is over: once a visit, and each week once. */
export function AchievementSheet({ page }: { page: LeaderboardPage | undefined }) {
  const inSight = useInSight();
  const announced = useViewedBoard((view) => view.announced);
  const [shown, setShown] = useState<LeaderboardAchievement | null>(null);
  const [open, setOpen] = useState(false);

  const won = page?.achievement;
  if (won && inSight && !shown && !announced.includes(won.periodKey)) {
    setShown(won);
    setOpen(true);
  }
  const week = shown?.periodKey;
  useEffect(() => {
    if (!week) return;
    noteAnnounced(week);
    // Should this fail, the service announces it again after the next start.
    leaderboardApi.achievementSeen(week).catch(() => {});
  }, [week]);

  const close = () => setOpen(false);
  const { t, lang } = useI18n();
  const title =
    shown &&
    t('j11b.lb.ach.title', {
      ord: t(`j11b.lb.ach.ord.${Math.min(3, Math.max(1, shown.place)) as 1 | 2 | 3}`),
      period: periodLabel({ kind: 'week', startsAt: shown.start, endsAt: shown.end }, lang),
    });

  return (
    <Sheet open={open} onClose={close} label={title ?? undefined} testID="lb-achievement">
      <SheetTop row={20} />
      <SheetScrollView style={styles.scroller} contentContainerStyle={styles.told}>
        {shown && <WeekPodium week={shown.periodKey} />}
        <Txt size={22} lh={lang === 'fa' ? 34 : 30} weight={900} align="center" accessibilityRole="header">
          {title}
        </Txt>
        <Txt size={14} lh={24} color="fg2" align="center">
          {t('j11b.lb.ach.body')}
        </Txt>
      </SheetScrollView>
      <Button kind="ink" label={t('j11b.lb.ach.see')} onPress={close} testID="lb-achievement-see" />
      <Button kind="outline" label={t('j11b.lb.ach.close')} onPress={close} />
    </Sheet>
  );
}

/** That week's: the page that brought the news shows another one. */
function WeekPodium({ week }: { week: string }) {
  const rows = useLeaderboard('week', week).data?.rows ?? [];
  return <Podium compact spark rows={rows.slice(0, 3)} />;
}

/** The winner's crown stands out above the podium. */
const CROWN = 6;

const styles = StyleSheet.create({
  scroller: { marginTop: -CROWN },
  told: { gap: 12, paddingTop: CROWN },
});
