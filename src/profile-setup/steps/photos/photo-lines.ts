import { useI18n } from '@/i18n/use-i18n';

import type { GalleryItem } from '../../gallery/gallery-items';

const COUNT_WORDS = {
  en: ['two', 'three', 'four', 'five', 'six'],
  fa: ['دو', 'سه', 'چهار', 'پنج', 'شش'],
};

export function useUploadingLine() {
  const { t, lang } = useI18n();
  return (count: number): string =>
    count === 1
      ? t('j3.photos.uploadingOne')
      : t('j3.photos.uploadingMany', { count: COUNT_WORDS[lang][count - 2] ?? String(count) });
}

/** Moderators write their reasons in Persian. */
export function useRejectedLine() {
  const { t, lang } = useI18n();
  return ({ reason }: GalleryItem, place: number): string =>
    t('j3.photos.rejected', {
      n: place,
      reason: (lang === 'fa' && reason) || t('j3.photos.rejectedFallback'),
    });
}
