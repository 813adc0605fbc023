import type { Lang } from '@/i18n/translate';

/** The parts of a row as the screen reader says them. */
export const inOneBreath = (lang: Lang, ...parts: string[]): string =>
  parts.join(lang === 'fa' ? '، ' : ', ');
