import { useEffect, useEffectEvent, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';

import { D, E, RM_FADE, useRm } from '../motion';

import { createHoldTimer } from './hold-timer';
import { AFTER_EXIT } from './use-opening';

interface Options {
  /** Where it comes from and goes to, in points from its resting place. */
  dy: number;
  enterMs: number;
  /** null = stays until it is sent away. */
  holdMs: number | null;
  onEnter: () => void;
  /** It begins to go; told once, however it is sent away. */
  onLeave: () => void;
  /** When it is out of sight. */
  onGone: () => void;
}

/** The life of a message that comes, stays a while and goes, shared by toasts and banners. */
export function useMessageLife({ dy, enterMs, holdMs, onEnter, onLeave, onGone }: Options) {
  const rm = useRm();
  const [timer] = useState(createHoldTimer);
  const [exitMs, setExitMs] = useState<number | null>(null);
  const opacity = useSharedValue(0);
  const y = useSharedValue(rm ? 0 : dy);

  const leave = (ms: number = D.exitShort) => {
    if (!timer.leave()) return;
    setExitMs(rm ? RM_FADE : ms);
    onLeave();
  };

  const enter = useEffectEvent(() => {
    const plain = { duration: RM_FADE, easing: E.cssEaseOut };
    const timing = rm ? plain : { duration: enterMs, easing: E.turn };
    opacity.set(withTiming(1, timing));
    y.set(withTiming(0, timing));
    timer.start(leave, holdMs);
    onEnter();
  });
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    enter();
    return () => {
      timer.stop();
      if (timer.gone) gone();
    };
  }, [timer]);

  useEffect(() => {
    if (exitMs === null) return;
    const timing = { duration: exitMs, easing: E.leave };
    opacity.set(withTiming(0, timing));
    if (!rm) y.set(withTiming(dy, timing));
    const end = setTimeout(gone, exitMs + AFTER_EXIT);
    return () => clearTimeout(end);
  }, [exitMs, rm, dy, opacity, y]);

  return { timer, opacity, y, leaving: exitMs !== null, leave };
}
