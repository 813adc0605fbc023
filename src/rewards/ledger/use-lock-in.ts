import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { PointsSummary } from '@/core/wire/points';
import { useI18n } from '@/i18n/use-i18n';
import { useNow } from '@/ui/use-now';

import { lockInOf, type LockIn } from './lock-in';

/** What tells when points lock in. Once the current day has, the screen in front reads everything about points again. */
export function useLockIn(summary: PointsSummary | undefined): LockIn {
  const { lang } = useI18n();
  const focused = useIsFocused();
  const end = summary ? Date.parse(summary.window.settlesAt) : null;
  const now = useNow(60_000, [end]);
  const over = end !== null && now >= end;
  // With every minute anew: the phone's clock may be ahead of the service's.
  useEffect(() => {
    if (over && focused) void queryClient.invalidateQueries({ queryKey: keys.points.all });
  }, [over, focused, now]);

  const { at, date } = lockInOf(summary, now, lang);
  return { at, date };
}
