import { router, usePathname } from 'expo-router';
import { useEffect, useState } from 'react';

import { useBirthday } from '@/cards/play/play-api';
import { useFeed } from '@/core/deck/feed-store';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { serviceNow } from '@/core/service-clock';
import { isoDate, tehranDate } from '@/i18n/dates';
import { onAppPhase } from '@/platform/lifecycle';
import { isTabRoot } from '@/shell/route-table';
import { presentOnOpen, sheetClosed } from '@/shell/tabs/open-sheets';
import { useInSight } from '@/shell/use-in-sight';

const CHECK_MS = 60_000;

/** The phone's own date, and Tehran's, by which the service counts. */
const dates = () => `${new Date().toDateString()} ${isoDate(tehranDate(serviceNow()))}`;

/** Greets the member on their birthday: once, over a tab that nothing covers. */
export function BirthdayWatcher() {
  const due = useBirthday().data?.greeting ?? false;
  const pathname = usePathname();
  const free = [isTabRoot(pathname), useInSight()].every(Boolean);

  // However the greeting has come up, as by its notice, it isn't offered again.
  const [greeted, setGreeted] = useState(false);
  const greets = due && (greeted || pathname === '/birthday');
  if (greets !== greeted) setGreeted(greets);

  const waits = due && free && !greeted;
  useEffect(() => {
    if (!waits) return;
    let begun = false;
    presentOnOpen('birthday', () => {
      begun = true;
      router.push('/birthday');
    });
    return () => {
      if (!begun) sheetClosed('birthday');
    };
  }, [waits]);

  useEffect(() => {
    const refresh = () => void queryClient.invalidateQueries({ queryKey: keys.games.birthday });
    let known = dates();
    const timer = setInterval(() => {
      if (dates() === known) return;
      known = dates();
      refresh();
      // It is other people's birthday now.
      void useFeed.getState().resign();
    }, CHECK_MS);
    const ignorePhase = onAppPhase((phase) => phase === 'active' && refresh());
    return () => {
      clearInterval(timer);
      ignorePhase();
    };
  }, []);

  return null;
}
