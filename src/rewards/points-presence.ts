import { useEffect } from 'react';

import { isForeground, onInput } from '@/core/presence';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import { useSignedIn } from '@/core/session';
import type { PointsSummary } from '@/core/wire/points';
import { isRestricted, useBootState } from '@/shell/boot-state';

import { pointsApi } from './points-api';
import { windowKey } from './window-key';

/** Reports the first touch of each points day; the next touch repeats a report that failed. */
function reportPresence(): () => void {
  let reported: string | null = null;
  let inFlight = false;

  return onInput(() => {
    const summary = queryClient.getQueryData<PointsSummary>(keys.points.balance);
    const day = windowKey(serviceNow(), summary?.rules.settleHour);
    if (inFlight || day === reported || !isForeground()) return;
    inFlight = true;
    pointsApi
      .presence()
      .then(
        (answer) => {
          reported = day;
          if (answer?.firstOpen.awarded) void queryClient.invalidateQueries({ queryKey: keys.points.all });
        },
        () => {},
      )
      .finally(() => {
        inFlight = false;
      });
  });
}

export function usePointsPresence(): void {
  const restricted = useBootState(isRestricted);
  const earning = useSignedIn() && !restricted;
  useEffect(() => (earning ? reportPresence() : undefined), [earning]);
}
