import type { ProfileCard } from '@/core/wire/discover';
import { aboutValue, jobLabel } from '@/i18n/labels';
import { listed } from '@/i18n/listed';
import { translate, type Lang } from '@/i18n/translate';

/** The facts of the person screen's grid, those that have a value. */
export function factsOf(lang: Lang, { job, about }: Pick<ProfileCard, 'job' | 'about'>) {
  const languages = about?.languages.map(({ code, name }) =>
    code === 'other' ? name : aboutValue(lang, 'lang', code),
  );
  const facts = [
    ['work', jobLabel(lang, job)],
    ['education', about?.education && aboutValue(lang, 'education', about.education)],
    ['height', about?.heightCm && translate(lang, 'j4.facts.heightValue', { cm: about.heightCm })],
    ['smoking', about?.smoking && aboutValue(lang, 'smoking', about.smoking)],
    ['languages', languages && listed(lang, ...languages)],
  ] as const;
  return facts.flatMap(([key, value]) =>
    value ? [{ label: translate(lang, `j4.facts.${key}`), value }] : [],
  );
}
