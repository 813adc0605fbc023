import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';

import { feedback } from '@/ui/feedback';
import { useReturnFocus } from '@/ui/focus-return';

import { FAN_HEIGHT, type FanAnchor } from './ReactionFan';

/** The reaction fan of one card: `box` goes on the card, and an answer opens the fan over itself. */
export function useFan(active: boolean, feedTop: number, onChange?: (open: boolean) => void) {
  const box = useRef<View>(null);
  const [anchor, setAnchor] = useState<FanAnchor | null>(null);
  // Scrolled away with its card, it would keep the action bar dimmed under the next person.
  const [wasActive, setWasActive] = useState(active);
  if (active !== wasActive) {
    setWasActive(active);
    setAnchor(null);
  }

  const isOpen = anchor !== null;
  useReturnFocus(isOpen);
  const tell = useEffectEvent((open: boolean) => onChange?.(open));
  useEffect(() => {
    if (!isOpen) return;
    tell(true);
    return () => tell(false);
  }, [isOpen]);

  function open(key: string, answer: View | null) {
    box.current?.measureInWindow((_cardX, cardY) =>
      answer?.measureInWindow((_x, y, _width, height) => {
        feedback('select');
        // At the answer's foot, or as much lower as keeps the whole fan inside the feed.
        setAnchor({ key, bottom: Math.max(y + height, feedTop + FAN_HEIGHT) - cardY });
      }),
    );
  }
  return { box, anchor, open, close: () => setAnchor(null) };
}
