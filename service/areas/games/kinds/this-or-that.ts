import { TOT_PAIRS } from '@/core/wire/play';

import { anyOf, illegal, other, type Rules, type Side } from './rules';

/** Each side's options, in the order of the pairs. */
type Picks = Record<Side, string[]>;

const revealedIn = ({ host, guest }: Picks) => Math.min(host.length, guest.length);

/** Both answer the same pair, in any order; the next one comes when both have. */
export const thisOrThat: Rules<Picks> = {
  start: () => ({ host: [], guest: [] }),

  toMove(picks) {
    const at = revealedIn(picks);
    return (['host', 'guest'] as const).filter((side) => at < TOT_PAIRS.length && picks[side].length === at);
  },

  play(picks, side, move) {
    const { key, options } = TOT_PAIRS[picks[side].length];
    if (move.type !== 'answer' || move.question !== key) illegal('question');
    picks[side].push(options.find((option) => option === move.answer) ?? illegal('answer'));
  },

  view: (picks, side) => ({
    kind: 'this_or_that',
    total: TOT_PAIRS.length,
    next: TOT_PAIRS.at(picks[side].length)?.key ?? null,
    // By both: with the member's own first answer counted, the card would read 2 and then 1 again.
    answered: revealedIn(picks),
    revealed: TOT_PAIRS.slice(0, revealedIn(picks)).map(({ key }, at) => ({
      pair: key,
      mine: picks[side][at],
      theirs: picks[other(side)][at],
    })),
  }),

  choose(picks, side, { totAnswers }) {
    const { key, options } = TOT_PAIRS[picks[side].length];
    return { type: 'answer', question: key, answer: totAnswers[key] ?? anyOf(options) };
  },
};
