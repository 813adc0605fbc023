import { refreshAnswered } from '@/cards/answers';
import { shortPerson } from '@/cards/mutual-store';
import { openMatch } from '@/cards/open-moment';
import { discoverApi } from '@/core/deck/discover-api';
import { useDev } from '@/core/dev-switches';
import { ApiError } from '@/core/errors';
import { track } from '@/core/telemetry/analytics';
import type { ProfileCard } from '@/core/wire/discover';

import { settle } from './day-limit';

export const UNDO_MS = 5_000;

/** A pass that can still be taken back; `at` is the index the card left from. */
interface Offer {
  card: ProfileCard;
  at: number;
}

export interface OfferState {
  undo: Offer | null;
  secondGlance: Offer | null;
  secondGlanceBusy: boolean;
}

export interface OfferStage {
  onError: (error: unknown) => void;
  onSecondGlanceGone: () => void;
}

interface OfferStore {
  getState: () => OfferState;
  setState: (change: Partial<OfferState>) => void;
}

/** What a pass leaves on offer for a while: to take it back, or to glance a second time. */
export function createPassOffers(
  { getState: get, setState: set }: OfferStore,
  stage: () => OfferStage | null,
  putBack: (card: ProfileCard, at: number) => void,
) {
  let undoTimer: ReturnType<typeof setTimeout> | undefined;

  function drop() {
    clearTimeout(undoTimer);
    set({ undo: null, secondGlance: null });
  }

  return {
    drop,

    /** The pass answered last is the one that can be taken back. */
    make(offer: Offer, secondGlance: boolean) {
      drop();
      if (secondGlance) {
        set({ secondGlance: offer });
        track('second_glance_notice_view');
      } else {
        set({ undo: offer });
        undoTimer = setTimeout(drop, useDev.getState().toastHoldMs ?? UNDO_MS);
      }
    },

    async undoPass() {
      const { undo } = get();
      if (!undo) return;
      drop();
      const undone = await settle(discoverApi.undoPass(undo.card.id));
      if (!undone.ok) return stage()?.onError(undone.error);
      track('pass_reverse');
      refreshAnswered();
      if (stage()) putBack(undo.card, Math.max(0, undo.at));
    },

    async sgUndo() {
      const { secondGlance: offer, secondGlanceBusy } = get();
      if (!offer || secondGlanceBusy) return;
      set({ secondGlanceBusy: true });
      const sent = await settle(discoverApi.secondGlance(offer.card.id));
      set({ secondGlanceBusy: false });
      // A later pass may have brought an offer of its own meanwhile.
      if (get().secondGlance === offer) set({ secondGlance: null });
      if (!sent.ok) {
        const gone = sent.error instanceof ApiError && sent.error.code === 'second_glance_unavailable';
        return gone ? stage()?.onSecondGlanceGone() : stage()?.onError(sent.error);
      }
      track('second_glance_undo');
      refreshAnswered(sent.value.matched);
      if (!sent.value.matched) return;
      track('second_glance_mutual');
      if (stage()) openMatch(sent.value, shortPerson(offer.card));
    },

    dismissSecondGlance() {
      track('second_glance_dismiss', { step: 'notice' });
      set({ secondGlance: null });
    },
  };
}
