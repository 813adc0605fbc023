import { firstStrong, ltr, rtl } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Txt, type TxtProps } from '@/ui/Txt';

/** A person's own words, which keep their direction and their side in an app of the other language. */
export function Quoted({ children, ...text }: Omit<TxtProps, 'children'> & { children: string }) {
  const { dir } = useI18n();
  const foreign = (firstStrong(children) ?? dir) !== dir;
  return (
    <Txt {...text} align={foreign ? 'end' : 'start'}>
      {foreign ? (dir === 'rtl' ? ltr : rtl)(children) : children}
    </Txt>
  );
}
