import { TOT_PAIRS, type TotAnswers, type TotOption } from '@/core/wire/play';
import { translate, type Lang } from '@/i18n/translate';

export const totAnswer = (lang: Lang, option: TotOption) => translate(lang, `j8.tot.a.${option}`);
export const totChip = (lang: Lang, option: TotOption) => translate(lang, `j8.tot.chip.${option}`);

export const totPair = (key: string) => TOT_PAIRS.find((pair) => pair.key === key);

/** The options chosen for these pairs, in their order; unanswered ones are left out. */
export const totChoices = (
  answers: TotAnswers | null,
  pairs: readonly string[] = TOT_PAIRS.map(({ key }) => key),
): TotOption[] =>
  pairs.flatMap((key) => totPair(key)?.options.find((option) => option === answers?.[key]) ?? []);

export const totAnswered = (answers: TotAnswers | null): boolean => totChoices(answers).length > 0;

/** What the member and a person answered alike. */
export function totBothLine(lang: Lang, shared: readonly string[], answers: TotAnswers): string | null {
  const items = totChoices(answers, shared).map((option) => totChip(lang, option).toLowerCase());
  return items.length ? translate(lang, 'j8.tot.both', { items: items.join(' · ') }) : null;
}
