import { firstStrong } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Txt, type TxtProps } from '@/ui/Txt';

/** A person's own words, which keep their direction and their side in an app of the other language. */
export function Quoted(text: TxtProps & { children: string }) {
  const { dir } = useI18n();
  const writing = firstStrong(text.children) ?? dir;
  return <Txt {...text} writing={writing} align={writing === dir ? 'start' : 'end'} />;
}
