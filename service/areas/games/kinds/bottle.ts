import { BOTTLE_ANSWER_MAX } from '@/core/wire/games';

import { refuse } from '../../../kit/refusal';
import { flagsOf, upsets } from '../../chat/words';
import { QUESTIONS } from './bottle-questions';
import { anyOf, illegal, other, words, type Rules, type Side } from './rules';

interface Round {
  spunBy: Side;
  to: Side;
  /** Its place among the questions. */
  question: number;
  answer: string | null;
  skipped: boolean;
}

const awaited = (rounds: Round[]) => rounds.find(({ answer, skipped }) => answer === null && !skipped);

/** Whoever was not asked: only the latest round is shown, so an answer stands until its reader goes on. */
const spinner = (rounds: Round[]): Side => other(rounds.at(-1)?.to ?? 'host');

/** None comes again before all the others have. */
function nextQuestion(rounds: Round[]): number {
  const lap = rounds.slice(rounds.length - (rounds.length % QUESTIONS.length));
  return anyOf([...QUESTIONS.keys()].filter((place) => !lap.some(({ question }) => question === place)));
}

function roundView({ spunBy, to, question, answer, skipped }: Round, side: Side) {
  const { key, fa, en } = QUESTIONS[question];
  return {
    spunByMe: spunBy === side,
    toMe: to === side,
    question: { key, fa, en },
    answer,
    skipped,
    flags: flagsOf(answer ?? ''),
  };
}

/** It goes on until one of the two finishes it. */
export const bottle: Rules<Round[]> = {
  start: () => [],

  toMove: (rounds) => [awaited(rounds)?.to ?? spinner(rounds)],

  play(rounds, side, move) {
    const round = awaited(rounds);
    if (move.type !== 'bottle') illegal('action');
    if ((move.action === 'spin') === !!round) refuse(409, 'not_your_turn');
    if (!round) {
      const to = anyOf<Side>(['host', 'guest']);
      rounds.push({ spunBy: side, to, question: nextQuestion(rounds), answer: null, skipped: false });
    } else if (move.action === 'skip') {
      round.skipped = true;
    } else {
      if (!words(BOTTLE_ANSWER_MAX)(move.answer)) illegal('answer');
      if (upsets(move.answer) && !move.confirmTone) refuse(422, 'tone_check');
      round.answer = move.answer.trim();
    }
  },

  view(rounds, side) {
    const round = rounds.at(-1);
    return {
      kind: 'bottle',
      nextSpinIsMine: spinner(rounds) === side,
      rounds: rounds.length,
      round: round ? roundView(round, side) : null,
    };
  },

  choose(rounds, _side, { language }) {
    const round = awaited(rounds);
    if (!round) return { type: 'bottle', action: 'spin' };
    return { type: 'bottle', action: 'answer', answer: QUESTIONS[round.question].sample[language] };
  },
};
