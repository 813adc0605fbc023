import { useEffect, useSyncExternalStore, type ReactNode } from 'react';
import {
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';

import { keyboardHeight, onKeyboard } from '@/platform/keyboard';

import { useReturnFocus } from '../focus-return';
import { D, E, useRm } from '../motion';
import { useTheme } from '../theme';

import { ignoreClick } from './drag-click';
import { fingerTravel } from './finger-travel';
import { ModalWindow } from './ModalWindow';
import { LIFT, sheetDragStep, sheetShouldClose } from './sheet-drag';
import { SheetGesturesContext } from './sheet-gestures';
import { useOpening } from './use-opening';

export { SheetKeepsOut, SheetScrollView, useSheetPan } from './sheet-gestures';

interface SheetProps {
  open: boolean;
  /** The member asks to close; the owner then sets `open` to false. */
  onClose: () => void;
  children?: ReactNode;
  label?: string;
  /** When false, only the owner closes the sheet. */
  dismissible?: boolean;
  ground?: 'raised' | 'overlay';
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
  const { c } = useTheme();
  const rm = useRm();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const keyboard = useSyncExternalStore(onKeyboard, keyboardHeight, () => 0);

  const drag = useSharedValue(0);
  const height = useSharedValue(800);
  const onScroller = useSharedValue(false);
  const scrollY = useSharedValue(0);
  // Of the touch under way. The list's own gesture may end before the sheet's, so its flag is taken at the start.
  const fromScroller = useSharedValue(false);
  const anchor = useSharedValue(0);
  const touchedAt = useSharedValue(0);
  const caughtAt = useSharedValue(0);

  useEffect(() => {
    if (open) drag.set(withTiming(0, { duration: D.base, easing: E.move }));
  }, [open, drag]);

  const closable = open && dismissible;
  const askToClose = () => {
    if (closable) onClose();
  };

  const pan = Gesture.Pan()
    .enabled(closable)
    .activeOffsetY([-12, 12])
    .failOffsetX([-24, 24])
    .onBegin((event) => touchedAt.set(event.absoluteY))
    .onStart(() => {
      fromScroller.set(onScroller.get());
      anchor.set(0);
      // Caught on its way back, the sheet goes on from where it is.
      caughtAt.set(drag.get() > 0 ? drag.get() : drag.get() / LIFT);
    })
    .onUpdate((event) => {
      const travel = fingerTravel(event.translationY, event.absoluteY - touchedAt.get());
      const step = sheetDragStep({
        onScroller: fromScroller.get(),
        translationY: travel + caughtAt.get(),
        scrollY: scrollY.get(),
        anchor: anchor.get(),
        drag: drag.get(),
      });
      anchor.set(step.anchor);
      drag.set(step.drag);
    })
    .onEnd((event, finished) => {
      ignoreClick();
      const release = {
        drag: drag.get(),
        height: height.get(),
        velocityY: event.velocityY,
        onScroller: fromScroller.get(),
      };
      if (finished && sheetShouldClose(release)) scheduleOnRN(askToClose);
      else drag.set(withTiming(0, { duration: D.base, easing: E.move }));
    });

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
    <ModalWindow kind="sheet" tapKey={tapKey} onBack={askToClose}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: c.scrim }, scrim]}>
        {/* Not a Pressable: the browser would put the first focus on it. */}
        <View
          accessibilityLabel={label}
          onStartShouldSetResponder={() => true}
          onResponderRelease={askToClose}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <SheetGesturesContext value={{ pan, onScroller, scrollY, drag }}>
        <GestureDetector gesture={pan}>
          <Animated.View
            testID={testID}
            accessibilityLabel={label}
            accessibilityViewIsModal
            tabIndex={-1}
            onLayout={(event) => height.set(event.nativeEvent.layout.height)}
            style={[
              styles.body,
              {
                top,
                maxHeight: top === undefined ? window.height - insets.top : undefined,
                paddingTop: padding.top,
                paddingHorizontal: padding.side,
                paddingBottom: Math.max(30, insets.bottom + 8) + keyboard,
                borderColor: c.edge,
                backgroundColor: c[ground],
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
              style={[styles.below, { height: window.height * LIFT, backgroundColor: c[ground] }]}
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
