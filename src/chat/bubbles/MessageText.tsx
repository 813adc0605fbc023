import type { ReactNode } from 'react';

import { Quoted } from '@/ui/Quoted';
import type { TxtProps } from '@/ui/Txt';

interface MessageTextProps extends Pick<TxtProps, 'size' | 'lh' | 'color'> {
  text: string;
  /** Runs on in the last line. */
  children?: ReactNode;
}

export function MessageText({ text, size = 17, lh = 30.6, color, children }: MessageTextProps) {
  return (
    <Quoted size={size} lh={lh} color={color} tail={children}>
      {text}
    </Quoted>
  );
}
