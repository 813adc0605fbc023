import type { ReactNode } from 'react';

import { firstStrong } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';

import { pinned, Txt, type TxtProps } from './Txt';

interface QuotedProps extends Omit<TxtProps, 'align' | 'writing' | 'children'> {
  children: string;
  /** Runs on in the last line. */
  tail?: ReactNode;
}

/** A person's own words, which keep their direction and their side in an app of the other language. */
export function Quoted({ children, tail, ...text }: QuotedProps) {
  const { dir } = useI18n();
  const writing = firstStrong(children) ?? dir;
  return (
    <Txt {...text} writing={writing} align={writing === dir ? 'start' : 'end'}>
      {tail ? (
        <>
          {pinned(children, writing)}
          {tail}
        </>
      ) : (
        children
      )}
    </Txt>
  );
}
