import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { dismissKeyboard } from '@/platform/view/keyboard';
import { BackButton, SheetTop } from '@/ui/controls/headers';
import { OutOfReach } from '@/ui/OutOfReach';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

export interface SheetState {
  open: boolean;
  onClose: () => void;
}

interface FormSheetProps extends SheetState {
  title: string;
  onBack?: () => void;
  testID: string;
  children: ReactNode;
}

/** A titled sheet for a `Form`. */
export function FormSheet({ title, onBack, children, ...sheet }: FormSheetProps) {
  return (
    <Sheet {...sheet} label={title}>
      <SheetTop />
      <View style={styles.head}>
        {onBack && <BackButton onPress={onBack} testID={`${sheet.testID}-back`} />}
        <Txt v="sheetTitle" accessibilityRole="header" style={styles.title}>
          {title}
        </Txt>
      </View>
      {children}
    </Sheet>
  );
}

/** Whether what is written here is on its way; an invitation from before it was opened leaves it free. */
export function useOwnSending(busy: boolean): boolean {
  const [before, setBefore] = useState(busy);
  if (before && !busy) setBefore(false);
  return busy && !before;
}

/** Its fields scroll where the keyboard leaves too little room; the action stays in sight. */
export function Form({
  action,
  busy = false,
  testID,
  children,
}: {
  action: ReactNode;
  busy?: boolean;
  testID?: string;
  children: ReactNode;
}) {
  const sending = useOwnSending(busy);
  useEffect(() => {
    if (sending) dismissKeyboard();
  }, [sending]);

  return (
    <View testID={testID} style={styles.form}>
      <SheetScrollView keyboardShouldPersistTaps="handled" style={styles.scroller}>
        {/* What is typed during the sending would be lost. */}
        <OutOfReach when={sending} style={styles.fields}>
          {children}
        </OutOfReach>
      </SheetScrollView>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', marginTop: -8 },
  title: { flex: 1 },
  form: { flexShrink: 1, gap: 8 },
  // Out to the sheet's edges, so that the shadows of the fields aren't cut.
  scroller: { flexGrow: 0, marginHorizontal: -20 },
  fields: { gap: 12, paddingHorizontal: 20, paddingBottom: 8 },
});
