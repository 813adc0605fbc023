import { useEffect, useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { D, E } from '../motion';

import { ignoreClick } from './drag-click';
import { fingerTravel } from './finger-travel';
import { LIFT, sheetDragStep, sheetShouldClose } from './sheet-drag';

interface Options {
  open: boolean;
  /** Whether a drag may close the sheet now. */
  closable: boolean;
  onClose: () => void;
}

/** The drag of a sheet, shared with whatever scrolls inside it. */
export function useSheetDrag({ open, closable, onClose }: Options) {
  const drag = useSharedValue(0);
  const height = useSharedValue(800);
  const onScroller = useSharedValue(false);
  const scrollY = useSharedValue(0);

  // Of the touch under way. The scroll view's gesture may end before the sheet's, so its flag is taken at the start.
  const fromScroller = useSharedValue(false);
  const touchedAt = useSharedValue(0);
  const caughtAt = useSharedValue(0);
  const anchor = useSharedValue(0);

  useEffect(() => {
    if (open) drag.set(withTiming(0, { duration: D.base, easing: E.move }));
  }, [open, drag]);

  // The compiler would make a new one on each render, and with it every gesture inside the sheet.
  const gestures = useMemo(() => {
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
        if (finished && sheetShouldClose(release)) scheduleOnRN(onClose);
        else drag.set(withTiming(0, { duration: D.base, easing: E.move }));
      });
    return { pan, onScroller, scrollY, drag };
  }, [closable, onClose, drag, height, onScroller, scrollY, fromScroller, touchedAt, caughtAt, anchor]);

  return { gestures, height };
}
