import type { ReactNode } from 'react';

import { SheetTop } from '@/ui/controls/headers';
import { Sheet } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

interface ExplainerSheetProps {
  open: boolean;
  onClose: () => void;
  title: string;
  body: string;
  testID: string;
  children: ReactNode;
}

/** The frame of the gate's two sheets. */
export function ExplainerSheet({ title, body, children, ...sheet }: ExplainerSheetProps) {
  return (
    <Sheet {...sheet} label={title} padding={{ top: 12, side: 22 }}>
      <SheetTop title={title} />
      <Txt color="fg2">{body}</Txt>
      {children}
    </Sheet>
  );
}
