import type { Place } from '@/core/wire/profile';
import { nameIn } from '@/i18n/labels';
import type { Lang } from '@/i18n/translate';

/** With its area, where it has one. */
export function shownName(lang: Lang, place: Place): string {
  const area = lang === 'fa' ? place.areaFa : place.areaEn;
  return area ? `${nameIn(lang, place)} · ${area}` : nameIn(lang, place);
}
