import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useI18n } from '@/i18n/use-i18n';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { ignoreClick } from '@/ui/overlay/drag-click';
import { fingerTravel } from '@/ui/overlay/finger-travel';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export const ROW_RADIUS = 18;

/** How far a row slides: until it counts, with its button in sight, to go at once, and out of sight. */
const BEGIN = 12;
const OPEN = 96;
const COMMIT = 200;
const AWAY = 420;
/** Up or down this far first, the finger means to scroll. */
const SCROLL = 14;

interface SwipeAwayProps {
  /** Settles when the row is gone for good, or back. */
  onDismiss: () => Promise<void>;
  /** Of the button. */
  testID: string;
  children: ReactNode;
}

/** Slides towards the start side: a little to show its button, far to go at once. */
export function SwipeAway({ onDismiss, testID, children }: SwipeAwayProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  const duration = useRm() ? RM_FADE : D.base;
  const toStart = isRTL ? 1 : -1;
  const [open, setOpen] = useState(false);
  const aside = useSharedValue(0);
  const from = useSharedValue({ aside: 0, x: 0 });

  // A failure may come so soon that the row has never left the list.
  const dismiss = () =>
    void onDismiss().then(() => {
      aside.set(0);
      setOpen(false);
    });

  const pan = Gesture.Pan()
    .activeOffsetX(open ? [-BEGIN, BEGIN] : BEGIN * toStart)
    .failOffsetY([-SCROLL, SCROLL])
    .onBegin((event) => from.set({ aside: aside.get(), x: event.absoluteX }))
    .onUpdate((event) => {
      const travel = fingerTravel(event.translationX, event.absoluteX - from.get().x);
      aside.set(Math.max(0, from.get().aside + travel * toStart));
    })
    .onEnd((_event, released) => {
      ignoreClick();
      if (released && aside.get() > COMMIT) {
        aside.set(
          withTiming(AWAY, { duration: D.base, easing: E.leave }, (gone) => {
            if (gone) scheduleOnRN(dismiss);
          }),
        );
        return;
      }
      const staysOpen = aside.get() > OPEN / 2;
      aside.set(withTiming(staysOpen ? OPEN : 0, { duration, easing: E.turn }));
      scheduleOnRN(setOpen, staysOpen);
    });

  const slid = useAnimatedStyle(() => ({ transform: [{ translateX: aside.get() * toStart }] }));
  // At rest it would shine through the row's corners, and around a pressed row.
  const uncovered = useAnimatedStyle(() => ({ opacity: Math.min(1, aside.get() / BEGIN) }));

  return (
    <View>
      <Animated.View aria-hidden={!open} style={[styles.panel, { backgroundColor: c.well }, uncovered]}>
        <PressableScale onPress={dismiss} disabled={!open} testID={testID} style={styles.button}>
          <Txt size={13} lh={20} weight={600} align="center">
            {t('j9.n.dismiss')}
          </Txt>
        </PressableScale>
      </Animated.View>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={[styles.row, { backgroundColor: c.canvas }, slid]}>{children}</Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { borderRadius: ROW_RADIUS },
  panel: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', borderRadius: ROW_RADIUS },
  button: { flex: 1, width: OPEN, justifyContent: 'center' },
});
