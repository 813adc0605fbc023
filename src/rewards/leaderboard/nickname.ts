import { ApiError } from '@/core/errors';
import type { Lang } from '@/core/prefs';

const SHORTEST = 3;
export const LONGEST = 16;

/** Each character counts once, also one that takes two places in the text. */
export const lengthOf = (text: string): number => [...text].length;

/** Every white space, but not the joiner within Persian words. */
const SPACE = /[\s\u0085]/gu;

export const withoutSpaces = (text: string): string => text.replace(SPACE, '');

/** What is left is the service's to judge. */
export function nicknameShape(text: string): 'ok' | 'space' | 'short' | 'long' {
  if (withoutSpaces(text) !== text) return 'space';
  if (lengthOf(text) < SHORTEST) return 'short';
  return lengthOf(text) > LONGEST ? 'long' : 'ok';
}

export const isNicknameRefusal = (error: unknown): boolean =>
  error instanceof ApiError && ['NICKNAME_INVALID', 'NICKNAME_TAKEN'].includes(error.code);

const words = (list: string): string[] => list.split(' ');

const ANIMALS: Record<Lang, string[]> = {
  fa: words(
    'روباه جغد پنگوئن سنجاب دلفین آهو زرافه کوالا پاندا طوطی خرگوش لاک\u200cپشت سمور شاهین قو هدهد ببر یوزپلنگ فیل گوزن',
  ),
  en: words(
    'Fox Owl Penguin Squirrel Dolphin Deer Giraffe Koala Panda Parrot Rabbit Turtle Otter Falcon Swan Hoopoe Tiger Cheetah Elephant Heron',
  ),
};

const COLOURS: Record<Lang, string[]> = {
  fa: words(
    'نارنجی آبی سبز بنفش طلایی نقره\u200cای صورتی فیروزه\u200cای زرد لاجوردی سرمه\u200cای قرمز یاسی کهربایی',
  ),
  en: words('Orange Blue Green Violet Golden Silver Pink Teal Yellow Indigo Navy Red Lilac Amber'),
};

/** Every animal in every colour, in the word order of the language. */
export const nicknamePairs = (lang: Lang): string[] =>
  ANIMALS[lang]
    .flatMap((animal) =>
      COLOURS[lang].map((colour) => (lang === 'fa' ? `${animal}_${colour}` : `${colour}_${animal}`)),
    )
    .filter((pair) => lengthOf(pair) <= LONGEST);

export function suggestNickname(lang: Lang, exclude?: string, random: () => number = Math.random): string {
  const pairs = nicknamePairs(lang).filter((pair) => pair !== exclude);
  return pairs[Math.floor(random() * pairs.length)] ?? pairs[0];
}
