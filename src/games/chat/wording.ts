import { firstStrong } from '@/i18n/bidi';
import { hasText, type Variables } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';

/** A name with the spoken Persian "is" joined to it. */
export function faIs(name: string): string {
  const bare = name.trim();
  if (!bare) return bare;
  if (/[او]$/.test(bare)) return `${bare}ست`;
  return bare.endsWith('ه') ? `${bare}\u200cست` : `${bare}ه`;
}

/** An emoji counts once. */
export const charCount = (text: string): number => [...text].length;

/** A name as it stands in a sentence about whose turn it is. */
export function useTurnName(name: string): string {
  // Nothing can be joined to Latin letters.
  return useI18n().lang === 'fa' && firstStrong(name) === 'rtl' ? faIs(name) : name;
}

/** The text for a key that the service sent; one that this build doesn't know stands for itself. */
export function useWording() {
  const { t } = useI18n();
  return (family: string, key: string | null, variables?: Variables): string => {
    const whole = `${family}.${key}`;
    return hasText(whole) ? t(whole, variables) : (key ?? '');
  };
}
