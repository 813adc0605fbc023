import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { dayKey } from '@/i18n/time-labels';
import { D, fadeIn, fadeOut, useRm } from '@/ui/motion';

import { DayPill } from '../bubbles/DayPill';
import type { ThreadItem } from '../data/items';

const LINGERS_MS = 1_200;

/** By a handle, so that scrolling redraws this pill and not the list. */
export interface FloatingDayHandle {
  /** The highest row in sight. */
  follow(row: ThreadItem): void;
  /** It shows until the list has rested for a moment. */
  wake(): void;
}

export function FloatingDay({ ref }: { ref: Ref<FloatingDayHandle> }) {
  const rm = useRm();
  const [day, setDay] = useState<number | null>(null);
  const [shown, setShown] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  useImperativeHandle(ref, () => ({
    follow(row) {
      if (row.kind === 'day') setDay(dayKey(row.at));
      else if ('m' in row) setDay(dayKey(row.m.sentAt));
    },
    wake() {
      setShown(true);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => setShown(false), LINGERS_MS);
    },
  }));

  if (!shown || day === null) return null;
  return (
    <Animated.View
      testID="j5-floating-day"
      aria-hidden
      entering={fadeIn(rm, { duration: D.fast })}
      exiting={fadeOut(rm)}
      style={styles.place}
    >
      <DayPill at={day} floating />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 6, start: 0, end: 0, pointerEvents: 'none' },
});
