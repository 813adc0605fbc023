import { ENDING_MAX, type GameMove } from '@/core/wire/games';

import { anyOf, illegal, other, words, type Rules, type Side } from './rules';

/** Both answer the same question once, in any order, and neither sees the other's answer before. */
interface Sheet {
  question: string;
  answers: Record<Side, string | null>;
}

const blank = (questions: string[]): Sheet => ({
  question: anyOf(questions),
  answers: { host: null, guest: null },
});

const toMove = ({ answers }: Sheet) => (['host', 'guest'] as const).filter((side) => answers[side] === null);

function fillIn(sheet: Sheet, side: Side, move: GameMove, fits: (answer: string) => boolean): void {
  if (move.type !== 'answer' || move.question !== sheet.question) illegal('question');
  if (!fits(move.answer)) illegal('answer');
  sheet.answers[side] = move.answer.trim();
}

const seenBy = ({ answers }: Sheet, side: Side, whose: Side) =>
  answers[side] === null ? null : answers[whose];

const OPTIONS: Record<string, string[]> = {
  friday: ['mountains', 'bookshop', 'home_film'],
  morning: ['run', 'long_breakfast', 'sleep_in'],
  trip: ['north', 'desert', 'abroad'],
  evening: ['cook', 'friends', 'walk'],
  gift: ['book', 'plant', 'handmade'],
  rainy_day: ['film', 'cafe', 'walk_rain'],
};

/** The host answers about themself, the guest guesses. */
export const guessAnswer: Rules<Sheet> = {
  start: () => blank(Object.keys(OPTIONS)),
  toMove,
  play: (sheet, side, move) => fillIn(sheet, side, move, (key) => OPTIONS[sheet.question].includes(key)),
  view: (sheet, side) => ({
    kind: 'guess_answer',
    card: sheet.question,
    options: OPTIONS[sheet.question],
    mySide: sheet.answers[side],
    own: seenBy(sheet, side, 'host'),
    guess: seenBy(sheet, side, 'guest'),
  }),
  choose: ({ question }) => ({ type: 'answer', question, answer: anyOf(OPTIONS[question]) }),
};

/** The half-lines, each with how the town's people go on. */
const ENDINGS: Record<string, { fa: string; en: string }> = {
  hafez_angels: { fa: 'در بسته بود، رفتند و به ما سر زدند', en: 'it was shut, so they came round to ours' },
  saadi_adam: { fa: 'به‌جز توی صف، که از هم سرند', en: 'except in the queue at the bakery' },
  khayyam_caravan: { fa: 'جمعه‌ش ولی از همه زودتر گذرد', en: 'and Fridays fastest of all' },
  hafez_cup: { fa: 'آخرش با یه لیوان چای مدارا می‌کرد', en: 'and settled for a glass of tea' },
  rumi_reed: { fa: 'از ترافیک همت شکایت می‌کند', en: 'mostly about the evening traffic' },
  saadi_driver: { fa: 'شارژر که جا مونده، توانم می‌رود', en: 'and has taken my charger along' },
};

export const finishLine: Rules<Sheet> = {
  start: () => blank(Object.keys(ENDINGS)),
  toMove,
  play: (sheet, side, move) => fillIn(sheet, side, move, words(ENDING_MAX)),
  view: (sheet, side) => ({
    kind: 'finish_line',
    line: sheet.question,
    myEnding: sheet.answers[side],
    theirEnding: seenBy(sheet, side, other(side)),
  }),
  choose: ({ question }, _side, { language }) => ({
    type: 'answer',
    question,
    answer: ENDINGS[question][language],
  }),
};
