import { createContext, use, useImperativeHandle, useState, type ReactElement, type Ref } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ScrollViewProps } from 'react-native';
import { Gesture, GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import Animated, {
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { ScrollHost } from '../Screen';
import { touchHandOver } from '../touch-hand-over';

export interface SheetGestures {
  pan: PanGesture;
  /** While a finger is on a scroll view inside the sheet. */
  onScroller: SharedValue<boolean>;
  /** How far the scroll view under the finger is scrolled. */
  scrollY: SharedValue<number>;
  /** How far the sheet is pulled down. */
  drag: SharedValue<number>;
}

export const SheetGesturesContext = createContext<SheetGestures | null>(null);

/** For a control inside a sheet whose own gesture must not move the sheet: that gesture blocks these. */
export function useSheetPan(): PanGesture[] {
  const sheet = use(SheetGesturesContext);
  return sheet ? [sheet.pan] : [];
}

/** Lets a child that handles touches itself win over the sheet's drag. */
export function SheetKeepsOut({ children }: { children: ReactElement }) {
  const sheet = use(SheetGesturesContext);
  if (!sheet) return children;
  if (BROWSER) {
    return (
      <View ref={keepPointers} style={styles.unseen}>
        {children}
      </View>
    );
  }
  const native = Gesture.Native().shouldCancelWhenOutside(false).blocksExternalGesture(sheet.pan);
  return <GestureDetector gesture={native}>{children}</GestureDetector>;
}

const BROWSER = Platform.OS === 'web';

/** A browser's native gesture gives up where the mouse leaves the child, so the sheet never hears of the press. */
function keepPointers(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.addEventListener('pointerdown', (event) => event.stopPropagation());
}

type Props = ScrollViewProps & { ref?: Ref<ScrollView> };

/** A scroll view that hands the finger over to the sheet once it is scrolled back to its top. */
export function SheetScrollView(props: Props) {
  const sheet = use(SheetGesturesContext);
  return sheet ? <DraggingScrollView sheet={sheet} {...props} /> : <ScrollView {...props} />;
}

function DraggingScrollView({
  sheet,
  onScroll,
  contentContainerStyle,
  children,
  ref,
  ...rest
}: Props & { sheet: SheetGestures }) {
  const { pan, onScroller, scrollY, drag } = sheet;
  const own = useAnimatedRef<Animated.ScrollView>();
  useImperativeHandle(ref, () => own.current!, [own]);

  const offset = useSharedValue(0);
  const [atTop, setAtTop] = useState(true);

  const scrolled = useAnimatedScrollHandler((event) => {
    const { y } = event.contentOffset;
    if (drag.get() > 0 && y > 0) scrollTo(own, 0, 0, false);
    offset.set(y);
    scrollY.set(y);
    if (BROWSER) scheduleOnRN(setAtTop, y <= 0);
    if (onScroll) scheduleOnRN(onScroll, { nativeEvent: event } as never);
  });

  const native = Gesture.Native()
    .simultaneousWithExternalGesture(pan)
    .onBegin(() => {
      scrollY.set(offset.get());
      onScroller.set(true);
    })
    .onFinalize(() => onScroller.set(false));

  return (
    <GestureDetector gesture={native}>
      <Animated.ScrollView
        scrollEventThrottle={16}
        bounces={false}
        overScrollMode="never"
        {...rest}
        ref={own}
        onScroll={scrolled}
        contentContainerStyle={[contentContainerStyle, touchHandOver(atTop)]}
      >
        <ScrollHost value={own}>{children}</ScrollHost>
      </Animated.ScrollView>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ unseen: { display: 'contents' } });
