import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { D, E, useRm } from '@/ui/motion';
import { ignoreClick } from '@/ui/overlay/drag-click';

import { cellAt, slotUnder, type Tile } from './grid-layout';
import { useStillPage } from './still-page';

/** Until a finger that rests on a photo lifts it. */
const LONG_PRESS_MS = 280;

interface DraggableProps {
  index: number;
  tile: Tile;
  lifted: boolean;
  onLift?: () => void;
  /** Without it the tile only keeps its place. */
  onDrop?: (slot: number) => void;
  children: ReactNode;
}

/** Holds a tile at its cell, takes it along with the finger and lets it glide wherever its cell is next. */
export function Draggable({ index, tile, lifted, onLift, onDrop, children }: DraggableProps) {
  const { isRTL } = useI18n();
  const rm = useRm();
  const side = isRTL ? -1 : 1;
  const cell = cellAt(index, tile);
  const cellX = cell.x * side;
  const cellY = cell.y;

  const x = useSharedValue(cellX);
  const y = useSharedValue(cellY);
  const from = useSharedValue({ x: cellX, y: cellY });
  /** In the hand, or on its way out of it. */
  const above = useSharedValue(false);
  const [drops, setDrops] = useState(0);
  const ref = useStillPage(above);

  // After a drop as well: the photo then leaves the finger for whichever cell it got.
  useEffect(() => {
    const timing = { duration: rm ? 0 : D.base, easing: above.get() ? E.turn : E.move };
    x.set(withTiming(cellX, timing));
    y.set(withTiming(cellY, timing, (finished) => finished && above.set(false)));
  }, [cellX, cellY, drops, rm, x, y, above]);

  const drop = (dx: number, dy: number) => {
    feedback('select');
    onDrop?.(slotUnder(index, dx * side, dy, tile));
    setDrops((count) => count + 1);
  };
  const putBack = () => setDrops((count) => count + 1);

  const pan = Gesture.Pan()
    .enabled(onDrop !== undefined)
    .onStart(() => {
      from.set({ x: x.get(), y: y.get() });
      above.set(true);
      if (onLift) scheduleOnRN(onLift);
    })
    .onUpdate(({ translationX, translationY }) => {
      x.set(from.get().x + translationX);
      y.set(from.get().y + translationY);
    })
    .onEnd(({ translationX, translationY }, finished) => {
      ignoreClick();
      if (finished) scheduleOnRN(drop, translationX, translationY);
      else scheduleOnRN(putBack);
    });
  // A lifted photo follows at once, but leaves taps to its buttons.
  if (lifted) pan.minDistance(2);
  else pan.activateAfterLongPress(LONG_PRESS_MS);

  const place = useAnimatedStyle(() => ({
    zIndex: above.get() || lifted ? 1 : 0,
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <Animated.View ref={ref} style={[styles.cell, tile, place]}>
        {children}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ cell: { position: 'absolute', top: 0, start: 0 } });
