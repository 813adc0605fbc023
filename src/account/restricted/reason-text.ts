import { hasText, type TextKey } from '@/i18n/translate';

/** "other" says nothing, and a newer service may have reasons that this version doesn't know. */
export function reasonText(category: string | undefined, part: 'reason' | 'reasonTitle'): TextKey | null {
  const key = `j7.u.restricted.${part}.${category}`;
  return category !== 'other' && hasText(key) ? key : null;
}
