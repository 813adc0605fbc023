import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { SheetTop } from '@/ui/controls/headers';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { ignoreClick } from '@/ui/overlay/drag-click';
import { fingerTravel } from '@/ui/overlay/finger-travel';
import { useTheme } from '@/ui/theme';

import { peekOffset, snapTo } from '../map-model';

interface NearbySheetProps {
  /** Its height when raised, and how much of it shows when lowered. */
  full: number;
  peek: number;
  expanded: boolean;
  /** The member has dragged it there. */
  onExpanded: (expanded: boolean) => void;
  /** Can't be dragged. */
  locked?: boolean;
  head: ReactNode;
  body: ReactNode;
  testID?: string;
}

/** Lies over the lower part of the map; only its head is dragged, so that the body can scroll. */
export function NearbySheet({
  full,
  peek,
  expanded,
  onExpanded,
  locked = false,
  head,
  body,
  testID = 'nearby-sheet',
}: NearbySheetProps) {
  const { c } = useTheme();
  const rm = useRm();
  const offset = peekOffset(full, peek);
  const rest = expanded ? 0 : offset;
  const y = useSharedValue(rest);
  const aim = useSharedValue(rest);

  useEffect(() => {
    // After a drag the sheet is on its way already.
    if (aim.get() === rest) return;
    aim.set(rest);
    y.set(withTiming(rest, { duration: rm ? RM_FADE : D.base, easing: E.move }));
  }, [rest, rm, y, aim]);

  const caughtAt = useSharedValue(0);
  const touchedAt = useSharedValue(0);
  const pan = Gesture.Pan()
    .enabled(!locked)
    .activeOffsetY([-8, 8])
    .failOffsetX([-24, 24])
    .onBegin(({ absoluteY }) => touchedAt.set(absoluteY))
    .onStart(() => caughtAt.set(y.get()))
    .onUpdate(({ translationY, absoluteY }) => {
      const travel = fingerTravel(translationY, absoluteY - touchedAt.get());
      y.set(Math.max(0, Math.min(offset, caughtAt.get() + travel)));
    })
    .onEnd(({ velocityY }, finished) => {
      ignoreClick();
      // A choice on the map ends a drag: the sheet then goes where that wants it.
      if (finished) {
        const up = snapTo(y.get(), velocityY, offset) === 'expanded';
        aim.set(up ? 0 : offset);
        scheduleOnRN(onExpanded, up);
      }
      y.set(withTiming(aim.get(), { duration: D.base, easing: E.move }));
    });
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: y.get() }] }));

  return (
    <Animated.View
      testID={testID}
      style={[styles.sheet, { height: full, borderColor: c.edge, backgroundColor: c.raised }, place]}
    >
      <GestureDetector gesture={pan}>
        <View testID={`${testID}-handle`} style={styles.handle}>
          <SheetTop />
          {head}
        </View>
      </GestureDetector>
      <View style={styles.body}>{body}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    borderTopWidth: 1,
    borderTopStartRadius: 28,
    borderTopEndRadius: 28,
    boxShadow: '0px -8px 24px rgba(16,10,28,0.16)',
  },
  handle: { gap: 8, paddingTop: 10, paddingHorizontal: 20 },
  body: { flex: 1 },
});
