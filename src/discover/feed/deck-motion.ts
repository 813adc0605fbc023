import { useFeed } from '@/core/deck/feed-store';
import type { ProfileCard } from '@/core/wire/discover';

import type { FeedHandle } from './FeedList';
import { MOTIONS, type Phase } from './phases';

/** An exit whose card isn't drawn, or goes away meanwhile, never reports its end. */
const EXIT_GRACE_MS = 400;

export interface MotionState {
  phases: Partial<Record<string, Phase>>;
  /** How many cards have left through an exit. */
  departed: number;
}

interface MotionStore {
  getState: () => MotionState;
  setState: (change: Partial<MotionState>) => void;
}

/** Cards come into the deck and leave it, and the feed moves along. */
export function createDeckMotion(
  { getState, setState }: MotionStore,
  list: () => FeedHandle | null | undefined,
) {
  /** What ends each exit under way. */
  const exits = new Map<string, () => void>();

  /** Only exits go on beside it, so that the same entrance can be played again. */
  function play(id: string | undefined, phase: Phase) {
    const leaving = Object.entries(getState().phases).filter(([other]) => exits.has(other));
    setState({ phases: Object.fromEntries(id ? [...leaving, [id, phase]] : leaving) });
  }

  return {
    arrive: (card: ProfileCard | undefined) => play(card?.id, 'arrive'),

    /** Gives the index the card had, or −1, once its exit is over. */
    leave({ id }: Pick<ProfileCard, 'id'>, exit: 'leavePass' | 'leaveLike'): Promise<number> {
      return new Promise((resolve) => {
        const grace = setTimeout(end, MOTIONS[exit].duration + EXIT_GRACE_MS);
        function end() {
          clearTimeout(grace);
          exits.delete(id);
          const index = useFeed.getState().remove(id);
          setState({ departed: getState().departed + 1 });
          play(useFeed.getState().cards[index]?.id, exit === 'leavePass' ? 'arriveQuick' : 'arrive');
          if (index >= 0) list()?.toNext(index);
          resolve(index);
        }
        exits.set(id, end);
        play(id, exit);
      });
    },

    isLeaving: (id: string) => exits.has(id),

    /** The card's exit has played. */
    left: (id: string) => exits.get(id)?.(),

    putBack(card: ProfileCard, index: number) {
      useFeed.getState().restore(card, index);
      play(card.id, 'arrive');
      list()?.toPerson(Math.min(index, useFeed.getState().cards.length - 1));
    },
  };
}
