import { useEffect, useRef, useState } from 'react';

import type { GameFace } from '@/core/wire/play';
import { feedback } from '@/ui/feedback';
import { useScreenReader } from '@/ui/use-screen-reader';

import { onMouseLift } from './mouse-lift';

/** Held this much longer, the peek stays when the finger lifts. */
const PIN_MS = 1_000;

/** Someone's profile under the finger: it lasts as long as the press, or until the sheet is closed. */
export function usePeek() {
  const reader = useScreenReader();
  const [face, setFace] = useState<GameFace | null>(null);
  const [pinned, setPinned] = useState(false);
  const press = useRef({ stays: false, stop: () => {} });
  useEffect(() => {
    const { current } = press;
    return () => current.stop();
  }, []);

  function pin() {
    press.current.stays = true;
    setPinned(true);
  }
  function release() {
    press.current.stop();
    if (!press.current.stays) setFace(null);
  }
  return {
    face,
    held: !reader && !pinned,
    open(next: GameFace) {
      press.current.stop();
      press.current.stays = reader;
      setFace(next);
      setPinned(false);
      if (reader) return;
      const timer = setTimeout(() => {
        feedback('select');
        pin();
      }, PIN_MS);
      const unhear = onMouseLift(release);
      press.current.stop = () => {
        clearTimeout(timer);
        unhear();
      };
    },
    moved: () => press.current.stop(),
    release,
    /** Something else has taken the touch, whose end won't be heard. */
    lost() {
      press.current.stop();
      pin();
    },
    close() {
      press.current.stop();
      setFace(null);
    },
  };
}
