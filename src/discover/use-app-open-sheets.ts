import { useEffect, useState } from 'react';

import { momentLater } from '@/cards/mutual-store';
import { openMoment } from '@/cards/open-moment';
import type { InterestedSheet, MutualMoment } from '@/core/wire/interest';
import { presentOnOpen, sheetClosed } from '@/shell/tabs/open-sheets';
import { feedback } from '@/ui/feedback';

import { discoverApi } from '@/core/deck/discover-api';

const nothing = () => null;

function showMatch(match: MutualMoment): void {
  if (openMoment(momentLater(match)) === 'dropped') sheetClosed('mutual');
}

/** What happened while the member was away, asked for once: a match, and someone's interest. */
export function useAppOpenSheets(ready: boolean) {
  const [asks, setAsks] = useState(ready);
  if (ready && !asks) setAsks(true);
  // The glance stays while its sheet slides away.
  const [shown, setShown] = useState<{ glance: InterestedSheet | null; open: boolean }>({
    glance: null,
    open: false,
  });

  useEffect(() => {
    if (!asks) return;
    let gone = false;

    function showGlance(glance: InterestedSheet) {
      setShown({ glance, open: true });
      feedback('interestedSheet');
      discoverApi.interestedSeen().catch(nothing);
    }

    async function ask() {
      const match = (await discoverApi.unseenMutuals().catch(nothing))?.mutuals[0];
      if (gone) return;
      if (match) presentOnOpen('mutual', () => showMatch(match));
      const glance = (await discoverApi.interested().catch(nothing))?.sheet;
      if (glance && !gone) presentOnOpen('interested', () => showGlance(glance));
    }

    void ask();
    return () => {
      gone = true;
      sheetClosed('interested');
    };
  }, [asks]);

  function closeGlance() {
    setShown(({ glance }) => ({ glance, open: false }));
    sheetClosed('interested');
  }

  return { ...shown, closeGlance };
}
