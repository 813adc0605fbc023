import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';

import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { track } from '@/core/telemetry/analytics';
import type { PointsSummary } from '@/core/wire/points';
import { useOwnBack } from '@/shell/use-hardware-back';
import { useInSight } from '@/shell/use-in-sight';

import { pointsApi } from '../points-api';

/**
 * The newly reached station whose moment is to be drawn, and how it ends. The service hears of a station only once
 * its moment shows, and one reached later waits for the next opening of the page; `settled` is false while the summary
 * is read again and may be outdated.
 */
export function useStation({ station: { toShow }, rules: { stations } }: PointsSummary, settled: boolean) {
  const focused = useIsFocused();
  const inSight = useInSight();
  const [taken, setTaken] = useState<number | null>(null);
  const [open, setOpen] = useState(false);
  // The last station is the goal, which has no moment of its own.
  const hasMoment = (station: number) => station > 0 && station < stations;
  if (toShow !== null && taken === null && settled && inSight) {
    setTaken(toShow);
    setOpen(hasMoment(toShow));
  }

  useEffect(() => {
    if (taken === null) return;
    const refresh = () => void queryClient.invalidateQueries({ queryKey: keys.points.balance });
    // Without an answer it may have arrived all the same; if not, the next opening shows it again.
    pointsApi.stationSeen(taken).then(refresh, refresh);
  }, [taken]);

  const shown = open && focused ? taken : null;
  useEffect(() => {
    if (open) track('milestone_view', { station: taken });
  }, [open, taken]);

  const goOn = () => setOpen(false);
  useOwnBack(goOn, shown !== null);
  return { shown, goOn };
}
