import type { ReactNode } from 'react';

import { firstStrong } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { pinned, Txt, type TxtProps } from '@/ui/Txt';

interface MessageTextProps extends Pick<TxtProps, 'size' | 'lh' | 'color'> {
  text: string;
  /** Runs on in the last line. */
  children?: ReactNode;
}

/** What a member wrote, in the direction of its first letter. */
export function MessageText({ text, size = 17, lh = 30.6, color, children }: MessageTextProps) {
  const { dir } = useI18n();
  const writing = firstStrong(text) ?? dir;
  return (
    <Txt size={size} lh={lh} color={color} writing={writing} align={writing === dir ? 'start' : 'end'}>
      {pinned(text, writing)}
      {children}
    </Txt>
  );
}
