import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import { momentLater } from '@/cards/mutual-store';
import { openMoment } from '@/cards/open-moment';
import { discoverApi } from '@/core/deck/discover-api';
import type { InterestedSheet, MutualMoment } from '@/core/wire/interest';
import { presentOnOpen, sheetClosed } from '@/shell/tabs/open-sheets';
import { feedback } from '@/ui/feedback';

interface Shown {
  /** Stays while its sheet slides away. */
  glance: InterestedSheet | null;
  open: boolean;
}

const nothing = () => null;
const closed = ({ glance }: Shown): Shown => ({ glance, open: false });

function showMatch(match: MutualMoment): void {
  if (openMoment(momentLater(match)) === 'dropped') sheetClosed('mutual');
}

/**
 * What happened while the member was away: a match, and someone's interest. Whoever leaves before it has shown is
 * told on the way back, by then perhaps of something else.
 */
export function useAppOpenSheets(ready: boolean) {
  const [begins, setBegins] = useState(ready);
  if (ready && !begins) setBegins(true);
  const asks = useIsFocused() && begins;
  const told = useRef(false);
  const [shown, setShown] = useState<Shown>({ glance: null, open: false });

  useEffect(() => {
    if (!asks || told.current) return;
    let gone = false;
    let matchWaits = false;

    async function ask() {
      const match = (await discoverApi.unseenMutuals().catch(nothing))?.mutuals[0];
      if (gone) return;
      if (match) {
        matchWaits = true;
        presentOnOpen('mutual', () => {
          matchWaits = false;
          showMatch(match);
        });
      }
      const news = await discoverApi.interested().catch(nothing);
      if (gone || !news) return;
      const { sheet: glance } = news;
      if (glance) presentOnOpen('interested', () => setShown({ glance, open: true }));
      else told.current = !match;
    }

    void ask();
    return () => {
      gone = true;
      if (matchWaits) sheetClosed('mutual');
      setShown(closed);
      sheetClosed('interested');
    };
  }, [asks]);

  return {
    ...shown,

    /** The member sees it now. */
    glanceSeen() {
      told.current = true;
      feedback('interestedSheet');
      discoverApi.interestedSeen().catch(nothing);
    },

    closeGlance() {
      setShown(closed);
      sheetClosed('interested');
    },
  };
}
