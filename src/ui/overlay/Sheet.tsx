import { useState, type ReactNode } from 'react';
import {
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useReturnFocus } from '../focus-return';
import { D, useRm } from '../motion';
import { useTheme } from '../theme';
import { useKeyboardHeight } from '../use-keyboard-height';

import { ModalWindow } from './ModalWindow';
import { LIFT } from './sheet-drag';
import { SheetGesturesContext } from './sheet-gestures';
import { useOpening } from './use-opening';
import { useSheetDrag } from './use-sheet-drag';

export { SheetKeepsOut, SheetScrollView } from './sheet-gestures';

interface SheetProps {
  open: boolean;
  /** The member asks to close; the owner then sets `open` to false. */
  onClose: () => void;
  children?: ReactNode;
  label?: string;
  /** When false, only the owner closes the sheet. */
  dismissible?: boolean;
  /** "inverse" is dark in both schemes: its content takes the colour `onInverse`. */
  ground?: 'raised' | 'overlay' | 'inverse';
  padding?: { top: number; side: number };
  /** Pins the top edge this far below the window's; without it the sheet is as tall as its content. */
  top?: number;
  testID?: string;
  tapKey?: string;
  contentStyle?: StyleProp<ViewStyle>;
  /** Drawn above the sheet, in its window. */
  overlay?: ReactNode;
}

export function Sheet(props: SheetProps) {
  useReturnFocus(props.open);
  const { drawn, progress } = useOpening(props.open, { in: D.slow, out: D.base });
  return drawn ? <SheetWindow {...props} progress={progress} /> : null;
}

function SheetWindow({
  open,
  onClose,
  children,
  label,
  dismissible = true,
  ground = 'raised',
  padding = { top: 12, side: 20 },
  top,
  testID,
  tapKey = testID,
  contentStyle,
  overlay,
  progress,
}: SheetProps & { progress: SharedValue<number> }) {
  const { c, dark } = useTheme();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const keyboard = useKeyboardHeight();

  const fill = ground === 'inverse' && dark ? c.raised : c[ground];
  const closable = open && dismissible;
  const askToClose = () => {
    if (closable) onClose();
  };
  const { gestures, height } = useSheetDrag({ open, closable, onClose });
  const { pan, drag } = gestures;
  const [measured, setMeasured] = useState(0);

  const scrim = useAnimatedStyle(() => ({
    opacity: progress.get() * (1 - Math.min(1, Math.max(0, drag.get()) / Math.max(1, height.get()))),
  }));
  const place = useAnimatedStyle(() =>
    rm
      ? { opacity: progress.get(), transform: [{ translateY: Math.max(0, drag.get()) }] }
      : {
          opacity: 1,
          transform: [{ translateY: `${100 * (1 - progress.get())}%` }, { translateY: drag.get() }],
        },
  );

  return (
    <ModalWindow kind="sheet" tapKey={tapKey} onBack={askToClose} leaving={!open} toastsAbove={measured}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: c.scrim }, scrim]}>
        {/* Not a Pressable: the browser would put the first focus on it. */}
        <View
          accessibilityLabel={label}
          importantForAccessibility="no"
          onStartShouldSetResponder={() => true}
          onResponderRelease={askToClose}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <SheetGesturesContext value={gestures}>
        <GestureDetector gesture={pan}>
          <Animated.View
            testID={testID}
            accessibilityLabel={label}
            // TalkBack would stop at the label, and then read the same in the title.
            importantForAccessibility="no"
            accessibilityViewIsModal
            tabIndex={-1}
            onLayout={({ nativeEvent: { layout } }) => {
              height.set(layout.height);
              setMeasured(layout.height);
            }}
            style={[
              styles.body,
              {
                top,
                maxHeight: top === undefined ? window.height - insets.top : undefined,
                paddingTop: padding.top,
                paddingHorizontal: padding.side,
                // The keyboard's height counts from the window's edge, below the system's own bar.
                paddingBottom: Math.max(30 + keyboard, insets.bottom + 8),
                borderColor: ground === 'inverse' && !dark ? fill : c.edge,
                backgroundColor: fill,
                // On its way out it takes no second press.
                pointerEvents: open ? 'auto' : 'none',
              },
              ground === 'overlay' && styles.shadow,
              noFocusRing,
              contentStyle,
              place,
            ]}
          >
            {children}
            <View
              aria-hidden
              style={[styles.below, { height: window.height * LIFT, backgroundColor: fill }]}
            />
          </Animated.View>
        </GestureDetector>
      </SheetGesturesContext>
      {overlay}
    </ModalWindow>
  );
}

// In a browser the sheet itself takes the first focus.
const noFocusRing = Platform.OS === 'web' && ({ outlineStyle: 'none' } as object);

const styles = StyleSheet.create({
  body: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    gap: 12,
    borderTopWidth: 1,
    borderTopStartRadius: 28,
    borderTopEndRadius: 28,
  },
  shadow: { boxShadow: '0px -10px 30px rgba(16,10,28,0.2)' },
  // Comes into view when the sheet is dragged up.
  below: { position: 'absolute', top: '100%', start: 0, end: 0 },
});
