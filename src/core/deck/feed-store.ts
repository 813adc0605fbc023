import { create } from 'zustand';

import { onMemberLeft } from '../member';
import { serviceNow } from '../service-clock';
import type { Deck, DeckBasis, ProfileCard } from '../wire/discover';

import { discoverApi } from './discover-api';

/** With this many cards left, the one on screen among them, further ones are asked for. */
const NEAR_END = 3;

interface FeedState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  cards: ProfileCard[];
  /** Why nobody else comes; stands only once an answer has brought no new card. */
  end: Deck['end'];
  expansion: Deck['expansion'];
  basis: DeckBasis | null;
  /** That of the deck's first answer: what comes later may count from another place already. */
  firstBasis: DeckBasis | null;
  resetsAt: string | null;
  paging: boolean;
  /** The last request for further cards brought neither people nor an end. */
  stalled: boolean;
  error: unknown;
  /** Rises whenever a different deck is shown. */
  generation: number;
  /** The one card shown full-bleed: null while undecided, "" when it is none. */
  fullBleedId: string | null;
}

interface Feed extends FeedState {
  load: () => Promise<void>;
  more: () => Promise<void>;
  near: (index: number) => void;
  /** Until the service has heard the member's answer to a person, no new deck brings them back. */
  answering: <T>(id: string, answer: Promise<T>) => Promise<T>;
  /** Gives the index the card had, or −1. */
  remove: (id: string) => number;
  restore: (card: ProfileCard, at: number) => void;
  /** Refreshes the cards in place, whose pictures' addresses run out. */
  resign: () => Promise<void>;
  showFirst: (cards: readonly ProfileCard[]) => void;
  /** Other people may come now: cards with more to follow stay, but no end and no answer under way counts. */
  askAnew: () => Promise<void>;
  declineExpansion: () => void;
  reset: () => void;
}

const FRESH = { end: null, expansion: null, error: null, paging: false, stalled: false };

const START: Omit<FeedState, 'generation'> = {
  ...FRESH,
  status: 'idle',
  cards: [],
  basis: null,
  firstBasis: null,
  resetsAt: null,
  fullBleedId: null,
};

const idsOf = (cards: readonly ProfileCard[]) => cards.map(({ id }) => id);
const without = (cards: readonly ProfileCard[], ids: readonly string[]) =>
  cards.filter(({ id }) => !ids.includes(id));

/** The one deck of people that the app holds. */
export const useFeed = create<Feed>((set, get) => {
  const unheard = new Set<string>();
  /** Stands for the present deck; an answer that was asked for under another one is dropped. */
  let deck = newDeck();

  function newDeck() {
    // The service may not have heard yet of the answer to a card just removed, and would send it again.
    // `unsigned`: its cards couldn't be refreshed when that was due.
    return { removed: new Set(unheard), unsigned: false };
  }

  return {
    ...START,
    generation: 0,

    async load() {
      const asked = (deck = newDeck());
      set({ ...FRESH, status: 'loading', cards: [], firstBasis: null, generation: get().generation + 1 });
      try {
        const { cards: sent, end, expansion, basis, resetsAt } = await discoverApi.deck();
        if (asked !== deck) return;
        const cards = without(sent, [...deck.removed]);
        const first = cards.at(0);
        const fullBleedId = get().fullBleedId ?? (first ? (first.photos.length ? first.id : '') : null);
        const answer = { expansion, basis, firstBasis: basis, resetsAt };
        set({ ...answer, status: 'ready', cards, end: first ? null : end, fullBleedId });
      } catch (error) {
        if (asked === deck) set({ status: 'error', error });
      }
    },

    async more() {
      const { paging, status, end, cards } = get();
      if (paging || status !== 'ready') return;
      const asked = deck;
      set({ paging: true, stalled: false, error: null });
      try {
        const page = await discoverApi.deck(idsOf(cards));
        if (asked !== deck) return;
        const held = get().cards;
        const added = without(page.cards, [...idsOf(held), ...deck.removed]);
        const { basis, resetsAt } = page;
        const endsBy = added.length ? null : (page.end ?? end);
        set({
          cards: added.length ? [...held, ...added] : held,
          end: endsBy,
          // An end that was asked about once more repeats the offer that the member has declined.
          expansion: endsBy && endsBy === end ? get().expansion : page.expansion,
          basis,
          firstBasis: get().firstBasis ?? basis,
          resetsAt,
          paging: false,
          stalled: !added.length && !page.end,
        });
      } catch (error) {
        if (asked === deck) set({ paging: false, stalled: true, error });
      }
    },

    near(index) {
      const { end, cards, more, resign } = get();
      if (deck.unsigned) void resign();
      if (end === null && cards.length - index <= NEAR_END) void more();
    },

    async answering(id, answer) {
      unheard.add(id);
      try {
        return await answer;
      } finally {
        unheard.delete(id);
      }
    },

    remove(id) {
      const index = idsOf(get().cards).indexOf(id);
      deck.removed.add(id);
      if (index < 0) return index;
      set({ cards: without(get().cards, [id]) });
      if (!get().cards.length && !get().end) void get().more();
      return index;
    },

    restore(card, at) {
      const others = without(get().cards, [card.id]);
      const index = Math.max(0, at);
      deck.removed.delete(card.id);
      set({ cards: [...others.slice(0, index), card, ...others.slice(index)], end: null });
    },

    async resign() {
      const ids = idsOf(get().cards);
      if (!ids.length) return;
      const asked = deck;
      asked.unsigned = false;
      const fresh = await discoverApi.cards(ids).catch(() => null);
      asked.unsigned = fresh === null;
      if (!fresh || asked !== deck) return;
      const { cards, resign } = get();
      const freshOf = (card: ProfileCard) => fresh.filter(({ id }) => id === card.id);
      set({ cards: cards.flatMap((card) => (ids.includes(card.id) ? freshOf(card) : card)) });
      // Whoever came meanwhile stays on screen, and is asked about as well.
      if (without(cards, ids).length) await resign();
    },

    showFirst(people) {
      const first = without(people, [...unheard]);
      if (!first.length) return;
      const { status, cards, generation, resetsAt, more } = get();
      const rest = status === 'ready' ? without(cards, idsOf(first)) : [];
      deck = newDeck();
      set({
        ...FRESH,
        status: 'ready',
        cards: [...first, ...rest],
        generation: generation + 1,
        // Yesterday's deck would be loaded anew on the way to these people.
        resetsAt: Date.parse(resetsAt ?? '') > serviceNow() ? resetsAt : null,
      });
      if (!rest.length) void more();
    },

    async askAnew() {
      const { status, end, paging, stalled, load, more } = get();
      if (end || status === 'loading') return load();
      if (!paging && !stalled) return;
      deck = { ...deck };
      set(FRESH);
      await more();
    },

    declineExpansion: () => set({ expansion: null }),

    reset() {
      deck = newDeck();
      set(START);
    },
  };
});

onMemberLeft(() => useFeed.getState().reset());
