import type { Photo } from '@/core/wire/profile';
import type { TextKey } from '@/i18n/translate';

const PLACES = [1, 2, 3, 4, 5, 6] as const;

export interface Noticed {
  label: TextKey;
  thumbnail: string | null;
}

/** What of the member's profile caught the other's eye; nothing for a photo that no longer shows. */
export function noticedOf(
  element: { kind: string; ref: string } | null,
  photos: readonly Photo[],
): Noticed | null {
  if (!element) return null;
  if (element.kind !== 'photo') {
    return { label: element.kind === 'voice' ? 'j4.glance.voice' : 'j4.glance.answer', thumbnail: null };
  }
  const shown = photos.filter(({ status }) => status === 'approved').sort((a, b) => a.position - b.position);
  const place = shown.findIndex(({ id }) => id === element.ref);
  return place < 0
    ? null
    : { label: `j4.glance.photo.${PLACES.at(place) ?? 6}`, thumbnail: shown[place].url };
}
