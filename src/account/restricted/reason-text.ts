import type { Restriction } from '@/core/wire/restriction';
import { hasText, type TextKey } from '@/i18n/translate';

/** "other" says nothing, and a newer service may have reasons that this version doesn't know. */
export function reasonText({ reasonCategory }: Restriction, part: 'reason' | 'reasonTitle'): TextKey | null {
  const key = `j7.u.restricted.${part}.${reasonCategory}`;
  return reasonCategory !== 'other' && hasText(key) ? key : null;
}
