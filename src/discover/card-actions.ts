import { createStore } from 'zustand';

import { passPerson, refreshAnswered, sendInterest } from '@/cards/answers';
import { shortPerson } from '@/cards/mutual-store';
import { openMatch } from '@/cards/open-moment';
import { discoverApi } from '@/core/deck/discover-api';
import { useFeed } from '@/core/deck/feed-store';
import { useDev } from '@/core/dev-switches';
import { ApiError } from '@/core/errors';
import { track } from '@/core/telemetry/analytics';
import type { ProfileCard } from '@/core/wire/discover';
import type { ElementReaction, InterestElement } from '@/core/wire/interest';
import { useJustBlocked } from '@/safety/just-blocked';
import { feedback } from '@/ui/feedback';

import { isGone, settle, type Settled } from './day-limit';
import type { ArcEnds, Point } from './feed/arc';
import type { FeedHandle } from './feed/FeedList';
import { MOTIONS, type Phase } from './feed/phases';

export const UNDO_MS = 5_000;
const INTEREST_LIMIT_MS = 15_000;
/** An interest takes at least as long as its arc and its dot. */
const SHORTEST_MS = { element: 680, person: 660 };
/** An exit whose card isn't drawn, or goes away meanwhile, never reports its end. */
const EXIT_GRACE_MS = 400;

/** What the actions need of the screen they run on. */
export interface Stage {
  list: () => FeedHandle | null;
  /** From the finger or, without a point, from the bar to the card's name; in the screen's coordinates. */
  arcOf: (card: ProfileCard, tap: Point | null) => Promise<ArcEnds | null>;
  onBegin: () => void;
  onElementChosen: () => void;
  /** The note sheet takes over, and sends the interest itself. */
  onBirthday: (card: ProfileCard) => void;
  onError: (error: unknown, retry?: () => void) => void;
  onSecondGlanceGone: () => void;
}

/** A pass that can still be taken back; `at` is the index the card left from. */
interface Offer {
  card: ProfileCard;
  at: number;
}

export interface ActionState {
  /** The interest being sent. */
  flight: { cardId: string; element: InterestElement | null; arc: ArcEnds | null } | null;
  /** Stays on its card through the exit. */
  reaction: { cardId: string; promptKey: string; kind: ElementReaction } | null;
  undo: Offer | null;
  secondGlance: Offer | null;
  secondGlanceBusy: boolean;
  phases: Partial<Record<string, Phase>>;
  /** How many cards have left through an exit. */
  departed: number;
}

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

function inTime<T>(request: Promise<T>): Promise<Settled<T>> {
  return new Promise((resolve) => {
    const limit = setTimeout(() => resolve({ ok: false, error: new Error('timeout') }), INTEREST_LIMIT_MS);
    void settle(request).then((outcome) => {
      clearTimeout(limit);
      resolve(outcome);
    });
  });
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
  const { getState: get, setState: set } = state;
  const exits = new Map<string, () => void>();
  /** None once the screen has gone: what comes back then changes nothing. */
  let stage: Stage | null = null;
  let busy = false;
  let undoTimer: ReturnType<typeof setTimeout> | undefined;

  /** Only exits go on beside it, so that the same entrance can be played again. */
  function play(id: string | undefined, phase: Phase) {
    const leaving = Object.entries(get().phases).filter(([other]) => exits.has(other));
    set({ phases: Object.fromEntries(id ? [...leaving, [id, phase]] : leaving) });
  }

  function dropOffers() {
    clearTimeout(undoTimer);
    set({ undo: null, secondGlance: null });
  }

  /** Not while another action runs, and not on a card that has gone or is going. */
  const canAct = ({ id }: ProfileCard) =>
    !busy && !exits.has(id) && useFeed.getState().cards.some((held) => held.id === id);

  /** Whatever comes of it, the buttons work again afterwards. */
  async function alone<T>(action: () => Promise<T>): Promise<T> {
    busy = true;
    dropOffers();
    stage?.onBegin();
    try {
      return await action();
    } finally {
      busy = false;
    }
  }

  function putBack({ card, at }: Offer) {
    if (at < 0) return;
    useFeed.getState().restore(card, at);
    play(card.id, 'arrive');
    stage?.list()?.toPerson(Math.min(at, useFeed.getState().cards.length - 1));
  }

  /** Gives the index the card had, or −1, once its exit is over. */
  function leave({ id }: Pick<ProfileCard, 'id'>, exit: 'leavePass' | 'leaveLike'): Promise<number> {
    return new Promise((resolve) => {
      const grace = setTimeout(end, MOTIONS[exit].duration + EXIT_GRACE_MS);
      function end() {
        clearTimeout(grace);
        exits.delete(id);
        const index = useFeed.getState().remove(id);
        set({ departed: get().departed + 1 });
        play(useFeed.getState().cards[index]?.id, exit === 'leavePass' ? 'arriveQuick' : 'arrive');
        if (index >= 0) stage?.list()?.toNext(index);
        resolve(index);
      }
      exits.set(id, end);
      play(id, exit);
    });
  }

  async function interest(
    card: ProfileCard,
    element: InterestElement | null = null,
    tap: Point | null = null,
  ) {
    if (!canAct(card)) return;
    if (!element && card.birthdayToday) return stage?.onBirthday(card);
    await alone(() => sendFrom(card, element, tap));
  }

  async function sendFrom(card: ProfileCard, element: InterestElement | null, tap: Point | null) {
    if (element) stage?.onElementChosen();
    const cardId = card.id;
    const person = shortPerson(card);
    const arc = ((tap || !element) && (await stage?.arcOf(card, tap))) || null;
    set({
      flight: { cardId, element, arc },
      reaction: element?.reaction ? { cardId, promptKey: element.ref, kind: element.reaction } : null,
    });
    feedback('interestSent');

    const [sent] = await Promise.all([
      inTime(sendInterest({ person, element: element ?? undefined, playsExit: true })),
      pause(element ? SHORTEST_MS.element : SHORTEST_MS.person),
    ]);
    set({ flight: null });
    if (sent.ok) {
      await leave(card, 'leaveLike');
      set({ reaction: null });
      if (stage) openMatch(sent.value, person);
    } else {
      set({ reaction: null });
      if (isGone(sent.error)) await leave(card, 'leavePass');
      else stage?.onError(sent.error, () => void interest(card, element));
    }
  }

  async function pass(card: ProfileCard, silent = false) {
    if (!canAct(card)) return;
    const request = settle(passPerson(card.id, { playsExit: true }));
    const offer = { card, at: await alone(() => leave(card, 'leavePass')) };

    const passed = await request;
    if (!stage) return;
    if (!passed.ok) {
      if (isGone(passed.error)) return;
      putBack(offer);
      return stage.onError(passed.error);
    }
    if (silent) return;
    dropOffers();
    if (passed.value.secondGlance.offered) {
      set({ secondGlance: offer });
      track('second_glance_notice_view');
    } else {
      set({ undo: offer });
      undoTimer = setTimeout(dropOffers, useDev.getState().toastHoldMs ?? UNDO_MS);
    }
  }

  async function undoPass() {
    const { undo } = get();
    if (!undo) return;
    dropOffers();
    const undone = await settle(discoverApi.undoPass(undo.card.id));
    if (!undone.ok) return stage?.onError(undone.error);
    track('pass_reverse');
    refreshAnswered();
    if (stage) putBack({ ...undo, at: Math.max(0, undo.at) });
  }

  async function sgUndo() {
    const { secondGlance: offer, secondGlanceBusy } = get();
    if (!offer || secondGlanceBusy) return;
    set({ secondGlanceBusy: true });
    const sent = await settle(discoverApi.secondGlance(offer.card.id));
    // A later pass may have brought an offer of its own meanwhile.
    set(({ secondGlance }) => ({
      secondGlanceBusy: false,
      secondGlance: secondGlance === offer ? null : secondGlance,
    }));
    if (!sent.ok) {
      const gone = sent.error instanceof ApiError && sent.error.code === 'second_glance_unavailable';
      return gone ? stage?.onSecondGlanceGone() : stage?.onError(sent.error);
    }
    track('second_glance_undo');
    refreshAnswered(sent.value.matched);
    if (!sent.value.matched) return;
    track('second_glance_mutual');
    if (stage) openMatch(sent.value, shortPerson(offer.card));
  }

  return {
    state,
    interest,
    pass,
    undoPass,
    sgUndo,
    leave,
    /** The card's exit has played. */
    left: (id: string) => exits.get(id)?.(),

    dismissSecondGlance() {
      track('second_glance_dismiss', { step: 'notice' });
      set({ secondGlance: null });
    },

    setStage(next: Stage) {
      stage = next;
    },

    /** For as long as the screen stands. */
    start(): () => void {
      const stop = useFeed.subscribe(({ generation, status, cards }, before) => {
        if (generation !== before.generation || status !== before.status) play(cards[0]?.id, 'arrive');
      });
      const stopBlocks = useJustBlocked.subscribe(dropOffers);
      return () => {
        stop();
        stopBlocks();
        dropOffers();
        stage = null;
      };
    },
  };
}
