import { translate, type Lang } from '@/i18n/translate';

/** The name alone while there is no age. */
export const nameAge = (lang: Lang, name?: string | null, age?: number | null): string =>
  age ? translate(lang, 'j7.profile.nameAge', { name: name ?? '', age }) : (name ?? '');
