import { createStore } from 'zustand';

import { passPerson, sendInterest } from '@/cards/answers';
import { shortPerson } from '@/cards/mutual-store';
import { openMatch } from '@/cards/open-moment';
import { useFeed } from '@/core/deck/feed-store';
import type { ProfileCard } from '@/core/wire/discover';
import type { ElementReaction, InterestElement, LikeResult } from '@/core/wire/interest';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';

import { isGone, settle, type Settled } from './day-limit';
import type { ArcEnds, Point } from './feed/arc';
import { createDeckMotion, type MotionState } from './feed/deck-motion';
import type { FeedHandle } from './feed/FeedList';
import { createPassOffers, type OfferStage, type OfferState } from './pass-offers';

const INTEREST_LIMIT_MS = 15_000;
/** An interest takes at least as long as its arc and its dot. */
const SHORTEST_MS = { element: 680, person: 660 };

/** What the actions need of the screen they run on. */
export interface Stage extends OfferStage {
  list: () => FeedHandle | null;
  /** From the finger or, without a point, from the bar to the card's name; in the screen's coordinates. */
  arcOf: (card: ProfileCard, tap: Point | null) => Promise<ArcEnds | null>;
  onBegin: () => void;
  onElementChosen: () => void;
  /** The note sheet takes over, and sends the interest itself. */
  onBirthday: (card: ProfileCard) => void;
  onError: (error: unknown, retry?: () => void) => void;
}

export interface ActionState extends MotionState, OfferState {
  /** The interest being sent. */
  flight: { cardId: string; element: InterestElement | null; arc: ArcEnds | null } | null;
  /** Stays on its card through the exit. */
  reaction: { cardId: string; promptKey: string; kind: ElementReaction } | null;
}

const after = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

async function tooLate(): Promise<never> {
  await after(INTEREST_LIMIT_MS);
  throw new Error('timeout');
}

async function send(card: ProfileCard, element: InterestElement | null): Promise<Settled<LikeResult>> {
  const request = sendInterest({ person: shortPerson(card), element: element ?? undefined, playsExit: true });
  const [sent] = await Promise.all([
    settle(Promise.race([request, tooLate()])),
    after(element ? SHORTEST_MS.element : SHORTEST_MS.person),
  ]);
  return sent;
}

export type CardActions = ReturnType<typeof createCardActions>;

/** What the member does with the cards of the deck, one thing at a time. */
export function createCardActions() {
  const state = createStore<ActionState>(() => ({
    flight: null,
    reaction: null,
    undo: null,
    secondGlance: null,
    secondGlanceBusy: false,
    phases: {},
    departed: 0,
  }));
  const { setState: set } = state;
  /** None once the screen has gone: what comes back then changes nothing. */
  let stage: Stage | null = null;
  const motion = createDeckMotion(state, () => stage?.list());
  const offers = createPassOffers(state, () => stage, motion.putBack);
  let busy = false;

  /** Not while another action runs, and not on a card that has gone or is going. */
  const canAct = ({ id }: ProfileCard) =>
    !busy && !motion.isLeaving(id) && useFeed.getState().cards.some((held) => held.id === id);

  /** Whatever comes of it, the buttons work again afterwards. */
  async function alone<T>(action: () => Promise<T>): Promise<T> {
    busy = true;
    offers.drop();
    stage?.onBegin();
    try {
      return await action();
    } finally {
      busy = false;
    }
  }

  async function interest(
    card: ProfileCard,
    element: InterestElement | null = null,
    tap: Point | null = null,
  ) {
    if (!canAct(card)) return;
    if (!element && card.birthdayToday) return stage?.onBirthday(card);
    await alone(async () => {
      await showFlight(card, element, tap);
      const sent = await send(card, element);
      set({ flight: null });
      if (sent.ok) await motion.leave(card, 'leaveLike');
      set({ reaction: null });
      if (!sent.ok && isGone(sent.error)) await motion.leave(card, 'leavePass');
      else if (!sent.ok) stage?.onError(sent.error, () => void interest(card, element));
      else if (stage) openMatch(sent.value, shortPerson(card));
    });
  }

  async function showFlight(card: ProfileCard, element: InterestElement | null, tap: Point | null) {
    const cardId = card.id;
    if (element) stage?.onElementChosen();
    // A reaction is picked from a fan, where no arc begins.
    const arc = element && !tap ? null : ((await stage?.arcOf(card, tap)) ?? null);
    set({
      flight: { cardId, element, arc },
      reaction: element?.reaction ? { cardId, promptKey: element.ref, kind: element.reaction } : null,
    });
    feedback('interestSent');
  }

  async function pass(card: ProfileCard, silent = false) {
    if (!canAct(card)) return;
    const request = settle(passPerson(card.id, { playsExit: true }));
    const offer = { card, at: await alone(() => motion.leave(card, 'leavePass')) };

    const passed = await request;
    if (passed.ok) {
      if (stage && !silent) offers.make(offer, passed.value.secondGlance.offered);
    } else if (stage && !isGone(passed.error)) {
      if (offer.at >= 0) motion.putBack(card, offer.at);
      stage.onError(passed.error);
    }
  }

  return {
    state,
    interest,
    pass,
    undoPass: offers.undoPass,
    sgUndo: offers.sgUndo,
    dismissSecondGlance: offers.dismissSecondGlance,
    leave: motion.leave,
    left: motion.left,

    setStage(next: Stage) {
      stage = next;
    },

    /** For as long as the screen stands. */
    start(): () => void {
      const stop = useFeed.subscribe(({ generation, status, cards }, before) => {
        if (generation !== before.generation || status !== before.status) motion.arrive(cards.at(0));
      });
      const stopBlocks = useJustBlocked.subscribe(offers.drop);
      return () => {
        stop();
        stopBlocks();
        offers.drop();
        stage = null;
      };
    },
  };
}
