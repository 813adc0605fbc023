import type { Href } from 'expo-router';

import { searchFilter } from '@/core/search-fold';
import type { SupportMemberTopic } from '@/core/wire/support';
import { FAQ_KEYS, faqKeyOf, type FaqKey } from '@/i18n/faq-keys';
import { translate, type Lang, type TextKey } from '@/i18n/translate';

interface Question {
  question: TextKey;
  category: 'account' | 'safety' | 'points';
  /** Names the question in a ticket. */
  faqKey: string;
}

interface HelpQuestion extends Question {
  kind: 'help';
  key: string;
  /** Of the ticket that is opened from here. */
  topic: SupportMemberTopic;
  answer: TextKey;
  keywords?: TextKey;
}

/** Answered on the page about points. */
interface PointsQuestion extends Question {
  kind: 'points';
  key: FaqKey;
}

export type HelpEntry = HelpQuestion | PointsQuestion;

const help = (
  key: 'verification' | 'bothering' | 'data',
  facts: Pick<HelpQuestion, 'topic' | 'category' | 'keywords'>,
): HelpQuestion => ({
  kind: 'help',
  key,
  question: `j7.help.q.${key}`,
  answer: `j7.u.help.a.${key}`,
  faqKey: `help.${key}`,
  ...facts,
});

export const COMMON_HELP: readonly HelpEntry[] = [
  help('verification', { topic: 'account', category: 'account' }),
  help('bothering', { topic: 'other', category: 'safety' }),
];

/** Found by searching only. */
const HELP_EXTRA: readonly HelpEntry[] = [
  help('data', { topic: 'data_request', category: 'safety', keywords: 'j7.u.help.kw.data' }),
];

const POINTS_HELP: readonly HelpEntry[] = FAQ_KEYS.map((key) => ({
  kind: 'points',
  key,
  question: `j11b.faq.q.${key}`,
  category: 'points',
  faqKey: faqKeyOf(key),
}));

/** `points`: the page about points can be opened. */
export const helpIndex = ({ points }: { points: boolean }): readonly HelpEntry[] => [
  ...COMMON_HELP,
  ...HELP_EXTRA,
  ...(points ? POINTS_HELP : []),
];

/** The page about points, at this question. */
export const pointsHref = (key: FaqKey): Href => ({ pathname: '/points/faq', params: { open: key } });

/** Questions and keywords are searched in both languages, answers only in the one that is read. */
function helpTexts(entry: HelpEntry, lang: Lang): string[] {
  const other = lang === 'fa' ? 'en' : 'fa';
  const texts = [translate(lang, entry.question), translate(other, entry.question)];
  if (entry.kind === 'points') return texts;
  texts.push(translate(lang, entry.answer));
  if (entry.keywords) texts.push(translate(lang, entry.keywords), translate(other, entry.keywords));
  return texts;
}

export const searchHelp = (entries: readonly HelpEntry[], query: string, lang: Lang): HelpEntry[] =>
  searchFilter(entries, query, (entry) => helpTexts(entry, lang));

/** By the name that a ticket gives it; questions about points also go by their own key. */
export const faqQuestion = (name: string): TextKey | undefined =>
  helpIndex({ points: true }).find(
    ({ kind, key, faqKey }) => faqKey === name || (kind === 'points' && key === name),
  )?.question;
