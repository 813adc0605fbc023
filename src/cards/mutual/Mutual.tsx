import { router, useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';

import { discoverApi } from '@/core/deck/discover-api';
import { track } from '@/core/telemetry/analytics';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { sheetClosed } from '@/shell/tabs/open-sheets';
import { threadHref } from '@/shell/thread-href';
import { feedback } from '@/ui/feedback';

import { useMutualMoment } from '../mutual-store';
import { useLeave } from '../use-leave';
import { MutualSheet } from './MutualSheet';

/** Interest has become mutual. */
export function Mutual() {
  const [moment] = useState(() => useMutualMoment.getState().pending);
  const focused = useIsFocused();
  // A link can lead here, but brings no match with it.
  const leave = useLeave(!moment);
  const { protect, name } = shotGuardOf([moment?.person]);
  const notice = useScreenshotGuard(protect, name);

  useEffect(() => {
    if (moment) {
      feedback('mutual');
      track('mutual');
      // Lost, the report only lets the moment come again.
      if (moment.via === 'later' && moment.matchId) discoverApi.mutualSeen(moment.matchId).catch(() => {});
    }
    return () => {
      useMutualMoment.getState().clear();
      sheetClosed('mutual');
    };
  }, [moment]);

  if (!moment) return null;
  const sayHello = () => {
    if (!moment.threadId) leave();
    else if (focused) router.replace(threadHref(moment.threadId));
  };
  return (
    <>
      <MutualSheet moment={moment} onHello={sayHello} onClose={leave} />
      {notice}
    </>
  );
}
