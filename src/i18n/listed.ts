import type { Lang } from './translate';

type Parts = (string | false | null | undefined)[];

/** What there is of these parts, with the commas of the language. */
export const listed = (lang: Lang, ...parts: Parts): string =>
  parts.filter(Boolean).join(lang === 'fa' ? '، ' : ', ');

/** What there is of these parts, with a dot between them. */
export const dotted = (...parts: Parts): string => parts.filter(Boolean).join(' · ');
