import { useEffect, useRef, useState } from 'react';

import { useRealtimeEvent } from '@/core/realtime';
import { serviceNow } from '@/core/service-clock';
import { track } from '@/core/telemetry/analytics';
import type { PointsSummary } from '@/core/wire/points';
import { useNow } from '@/ui/use-now';

import { usePointsSummary } from './points-api';
import { isHollow } from './points-math';

const RUN_GAP_SEC = 120;

/** Whether the run of earnings has gone quiet. */
export function useHollow(run: PointsSummary['run'] | undefined): boolean {
  const [heardAt, setHeardAt] = useState(0);
  useRealtimeEvent('points', (event) => {
    if (event.type === 'earned') setHeardAt(Date.parse(event.at) || serviceNow());
  });
  // What was heard is about the member whose points are known.
  if (!run && heardAt) setHeardAt(0);
  const gapSec = run?.gapSec ?? RUN_GAP_SEC;
  const last = Math.max(Date.parse(run?.lastEarnedAt ?? '') || 0, heardAt) || null;
  const now = useNow(60_000, [last && last + gapSec * 1_000]);
  return isHollow(last, gapSec, now);
}

/** Records earnings and runs once, however many chips there are. */
export function usePointsRecords(): void {
  const { data } = usePointsSummary();
  useRealtimeEvent('points', (event) => {
    if (event.type === 'earned') track('points_earned', { feature: event.feature });
  });

  const hollow = useHollow(data?.run);
  const state = data?.enabled ? (hollow ? 'hollow' : 'filled') : null;
  const recorded = useRef(state);
  useEffect(() => {
    const before = recorded.current;
    recorded.current = state;
    if (!state || !before || state === before) return;
    track('points_chip_state', { state });
    if (state === 'hollow') track('points_run_end', { reason: 'gap' });
    else track('points_run_start');
  }, [state]);
}
