import { withDelay, withSequence, withTiming, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { watchAcceleration, watchTilt, type Acceleration, type Tilt } from '@/platform/motion-sensors';
import { isScreenReaderOn } from '@/platform/screen-reader';
import { feedback } from '@/ui/feedback';
import { D, E, RM_FADE } from '@/ui/motion';

import { FULL_SPLASH_MS, REDUCED_HOLD_MS, startSplashClock } from './clock';
import { TURN_MS, WINK_MS } from './keyframes';
import type { MarkValues } from './SplashMark';

const TILT_EVERY_MS = 33;
const SHAKE_EVERY_MS = 50;
const FULL_TILT = (20 * Math.PI) / 180;
const LEAN_MS = 120;
/** A phone that lies still for so long lets the mark rest. */
const REST_AFTER_MS = 5000;
const SHAKE_G = 2.2;
const SHAKE_GAP_MS = 2000;

export interface SplashValues extends MarkValues {
  /** Opacity of the whole splash. */
  shown: SharedValue<number>;
}

interface SplashCues {
  reducedMotion: boolean;
  /** At most once, when the splash may go. */
  onDone: () => void;
  /** The last picture stands, whether or not the splash may go yet. */
  onStill: () => void;
}

export interface SplashPlay {
  /** The mark leans with the phone and winks when shaken, until the returned function is called. */
  followPhone(): () => void;
  /** Nothing that the splash started happens after this. */
  stop(): void;
}

/** Runs the whole splash from its first frame on. */
export function playSplash(values: SplashValues, { reducedMotion, onDone, onStill }: SplashCues): SplashPlay {
  const start = Date.now();
  const timers: ReturnType<typeof setTimeout>[] = [];
  const after = (ms: number, fn: () => void) => void timers.push(setTimeout(fn, ms));

  let over = false;
  const finish = () => {
    if (over) return;
    over = true;
    onDone();
  };

  let winking = false;
  /** How the phone is held when it counts as level. */
  let level: Tilt | null = null;
  let cancelCue = () => {};

  function wink({ delay, playSound, onEnd }: { delay: number; playSound: boolean; onEnd?: () => void }) {
    winking = true;
    level = null;
    values.wink.set(0);
    const run = withTiming(1, { duration: WINK_MS, easing: E.linear }, (finished) => {
      if (finished && onEnd) scheduleOnRN(onEnd);
    });
    values.wink.set(withDelay(delay, run));
    after(delay, () => {
      cancelCue();
      cancelCue = feedback.winkCue({ playSound });
    });
    after(delay + WINK_MS, () => {
      winking = false;
      level = null;
    });
  }

  let clockDone = false;
  let winkDone = false;
  const finishWhole = () => {
    if (clockDone && winkDone) finish();
  };

  if (reducedMotion) {
    values.shown.set(withTiming(1, { duration: RM_FADE, easing: E.turn }));
    cancelCue = feedback.winkCue({ playSound: false, reducedMotion });
    after(REDUCED_HOLD_MS, onStill);
  } else {
    values.turn.set(withTiming(1, { duration: TURN_MS, easing: E.linear }));
    wink({
      delay: TURN_MS,
      playSound: false,
      onEnd: () => {
        winkDone = true;
        finishWhole();
      },
    });
    // The end of a run may never be told, as when the app went to the background.
    after(FULL_SPLASH_MS + 1000, finish);
    after(FULL_SPLASH_MS, onStill);
  }

  const stopClock = startSplashClock({
    reducedMotion,
    screenReader: isScreenReaderOn(),
    onDone: () => {
      // Without motion there is no wink to wait for, however late a phone that slept calls the clock.
      if (reducedMotion || Date.now() - start < FULL_SPLASH_MS - 50) return finish();
      clockDone = true;
      finishWhole();
    },
  });

  function followPhone() {
    let movedAt = Date.now();
    let shakenAt = -Infinity;

    const endTilt = watchTilt(TILT_EVERY_MS, (now) => {
      if (winking) return;
      level ??= now;
      const { x, y, pose } = lean(level, now);
      if (Math.abs(x - values.tx.get()) + Math.abs(y - values.ty.get()) > 0.05) movedAt = Date.now();
      if (Date.now() - movedAt > REST_AFTER_MS) return;
      const glide = { duration: LEAN_MS, easing: E.move };
      values.tx.set(withTiming(x, glide));
      values.ty.set(withTiming(y, glide));
      values.pose.set(withTiming(pose, glide));
    });

    const endShake = watchAcceleration(SHAKE_EVERY_MS, (now) => {
      if (winking || !isShake(now) || Date.now() - shakenAt < SHAKE_GAP_MS) return;
      shakenAt = Date.now();
      values.tx.set(withTiming(0, { duration: LEAN_MS, easing: E.move }));
      values.ty.set(withTiming(0, { duration: LEAN_MS, easing: E.move }));
      values.pose.set(withTiming(0, { duration: D.base, easing: E.move }));
      values.lift.set(
        withSequence(
          withTiming(-4, { duration: 156, easing: E.move }),
          withTiming(1, { duration: 166 }),
          withTiming(0, { duration: 198 }),
        ),
      );
      wink({ delay: 0, playSound: true });
    });

    return () => {
      endTilt();
      endShake();
    };
  }

  return {
    followPhone,
    stop() {
      over = true;
      stopClock();
      timers.forEach(clearTimeout);
      cancelCue();
    },
  };
}

const within = (value: number) => Math.max(-1, Math.min(1, value));

/** How the face leans when the phone has moved from one position to another. */
export function lean(from: Tilt, to: Tilt): { x: number; y: number; pose: number } {
  const x = within((to.gamma - from.gamma) / FULL_TILT);
  const y = within((to.beta - from.beta) / FULL_TILT);
  return { x, y, pose: Math.min(1, 2 * Math.hypot(x, y)) };
}

const isShake = ({ x, y, z }: Acceleration): boolean => Math.hypot(x, y, z) >= SHAKE_G;
