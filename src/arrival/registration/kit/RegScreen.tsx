import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardFollower } from '@/platform/view/keyboard';
import { Footer } from '@/ui/Footer';
import { useBottomGap } from '@/ui/Screen';
import { SightContext, useSight } from '@/ui/sight';
import { useTheme } from '@/ui/theme';
import { BarRest } from '@/ui/touch-rest';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

const ABOVE_KEYBOARD = 12;

interface RegScreenProps {
  children: ReactNode;
  /** The main button or buttons, always in reach. */
  footer?: ReactNode;
  /** The footer stands at the end of the content instead: a long form needs the room. */
  footerScrolls?: boolean;
  testID?: string;
  gap?: number;
}

/** A screen of the registration: it scrolls, and its footer rides on the keyboard. */
export function RegScreen({ children, footer, footerScrolls = false, testID, gap = 12 }: RegScreenProps) {
  const { c } = useTheme();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const keyboard = useKeyboardHeight();
  const { show, content, scroller } = useSight();
  const buttons = footer && (
    <Footer below={bottomGap} style={styles.footer}>
      {footer}
      <BarRest />
    </Footer>
  );
  // A footer that scrolls takes the gap under it along, or it would be cut above the screen's end.
  const gapInside = footerScrolls && !keyboard ? bottomGap : 0;
  // The scroll view ends where the lifted footer begins.
  const lift = Math.max(0, keyboard - bottomGap + ABOVE_KEYBOARD);

  return (
    <View
      testID={testID}
      style={{ flex: 1, backgroundColor: c.canvas, paddingTop: top, paddingBottom: bottomGap - gapInside }}
    >
      <ScrollView
        {...scroller}
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: lift }}
        contentContainerStyle={[styles.grow, { paddingBottom: gapInside }]}
      >
        <View ref={content} style={[styles.grow, styles.body, { gap }]}>
          <SightContext value={show}>{children}</SightContext>
        </View>
        {footerScrolls && buttons}
      </ScrollView>
      {buttons && !footerScrolls && (
        <KeyboardFollower offset={{ closed: 0, open: bottomGap - ABOVE_KEYBOARD }}>
          {buttons}
        </KeyboardFollower>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  body: { paddingHorizontal: 20, paddingBottom: 16 },
  footer: { gap: 10, paddingHorizontal: 20 },
});
