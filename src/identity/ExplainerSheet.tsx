import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

const SIDE = 22;

interface ExplainerSheetProps {
  open: boolean;
  onClose: () => void;
  title: string;
  body: string;
  testID: string;
  children: ReactNode;
}

/** The frame of the gate's two sheets; with large text it scrolls. */
export function ExplainerSheet({ title, body, children, ...sheet }: ExplainerSheetProps) {
  return (
    <Sheet {...sheet} label={title} padding={{ top: 12, side: SIDE }}>
      <SheetTop title={title} />
      <SheetScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <Txt color="fg2">{body}</Txt>
        {children}
      </SheetScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // Wider than its card, or it would cut the shadow off.
  scroller: { marginHorizontal: -SIDE },
  content: { gap: 12, paddingHorizontal: SIDE },
});
