import { Platform, StyleSheet, View } from 'react-native';
import { create } from 'zustand';

import { lastTouchPoint, type PagePoint } from '@/core/presence';

import { D } from './motion';
import { useSettled } from './search/use-settled';

/** Everywhere, or only around a point. */
const useResting = create<boolean | PagePoint>(() => false);

/** A browser would zoom the page by a pinch that begins here, and every later tap would miss. */
const KEEPS_TOUCH = Platform.OS === 'web' ? ({ touchAction: 'none' } as object) : null;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Something else comes: until it has come to rest, a finger still means what was there before. See `Stage`. */
export function restTouches(ms: number = D.base, where: true | PagePoint = true): void {
  clearTimeout(timer);
  timer = setTimeout(() => useResting.setState(false, true), ms);
  useResting.setState(where, true);
}

/**
 * The same where most of the screen stays: only a second tap means what was there. It comes to the same place, and
 * sooner than a finger that has seen the change.
 */
export const restFinger = (): void => restTouches(D.glance, lastTouchPoint() ?? true);

interface Transition {
  target?: string;
  data: { closing: boolean };
}

const open = new Set<string | undefined>();

/**
 * For the stack, which takes a tap near the start edge for a swipe back that was given up, and calls that a transition
 * too. A browser's click comes after it, and would meet the rest.
 */
export function restForScreen({ target, data: { closing } }: Transition): void {
  if (!closing && open.has(target)) return;
  if (closing) open.delete(target);
  else open.add(target);
  restTouches();
}

/** Lies over the screens and takes the touches that are meant for none of them. */
export function TouchRest() {
  const resting = useResting();
  return resting && <Shield over={resting} />;
}

/** The same in a window, which lies over that one; also when it has just come: a second tap still means what opened it. */
export function WindowRest() {
  const resting = useResting();
  const there = useSettled(true, D.slow, false);
  const over = !there || resting;
  return over && <Shield over={over} />;
}

/** The same in a single view that has just come or changed, as a bar of buttons: what is tapped quickly beside it counts. */
export const BarRest = ({ shows = 'it' }) => useSettled(shows, D.slow, '') !== shows && <Shield />;

/** As far as a second tap strays from the first. */
const REACH = 40;

const around = ({ x, y }: PagePoint) =>
  ({ position: 'absolute', left: x - REACH, top: y - REACH, width: 2 * REACH, height: 2 * REACH }) as const;

const Shield = ({ over = true }: { over?: true | PagePoint }) => (
  <View
    aria-hidden
    onStartShouldSetResponder={() => true}
    style={[over === true ? StyleSheet.absoluteFill : around(over), KEEPS_TOUCH]}
  />
);
