import { serviceNow } from '@/core/service-clock';
import type { DeckBasis, ProfileCard } from '@/core/wire/discover';
import { cityIn, nameIn } from '@/i18n/labels';
import { translate, type Lang } from '@/i18n/translate';

const DAY_MS = 86_400_000;

type Banded = Pick<ProfileCard, 'distanceBand' | 'bandCity'>;

export function daysSince(time: string | null | undefined, now = serviceNow()): number | null {
  const then = Date.parse(time ?? '');
  return Number.isNaN(then) ? null : Math.floor((now - then) / DAY_MS);
}

function labelOf(lang: Lang, { distanceBand, bandCity }: Banded, basis: DeckBasis): string | null {
  switch (distanceBand) {
    case 'lt2':
    case 'lt5':
    case 'lt15':
      return translate(lang, `j4.band.${distanceBand}`);
    case 'same_city': {
      const city = cityIn(lang, basis);
      return city
        ? translate(lang, basis.source === 'city' ? 'j4.band.manual' : 'j4.band.city', { city })
        : null;
    }
    case 'other_city':
    case 'international':
      return bandCity && translate(lang, 'j4.band.city', { city: nameIn(lang, bandCity) });
    default:
      return null;
  }
}

/** How far away the person is, and how old that knowledge is when it has grown stale. */
export function bandLine(
  lang: Lang,
  person: Banded,
  basis: DeckBasis | null,
  days: number | null,
): string | null {
  if (!basis || basis.source === 'none') return null;
  const label = labelOf(lang, person, basis);
  if (!label || basis.source !== 'device' || !basis.stale) return label;
  return days !== null && days > 1
    ? translate(lang, 'j4.band.staleDays', { label, days })
    : translate(lang, 'j4.band.staleYesterday', { label });
}
