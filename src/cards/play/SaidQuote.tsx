import { firstStrong } from '@/i18n/bidi';
import { translate } from '@/i18n/translate';
import { Quoted } from '@/ui/Quoted';
import type { TxtProps } from '@/ui/Txt';

/** Someone's line, in the quotation marks of its own script. */
export function SaidQuote({ quote, ...text }: Omit<TxtProps, 'children'> & { quote: string }) {
  const script = firstStrong(quote) === 'rtl' ? 'fa' : 'en';
  return <Quoted {...text}>{translate(script, 'j8.said.quote', { quote })}</Quoted>;
}
