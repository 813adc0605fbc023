import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';

import { feedback } from '@/ui/feedback';

import type { FanAnchor } from './ReactionFan';

/** The reaction fan of one card: `box` goes on the card, and an answer opens the fan over itself. */
export function useFan(active: boolean, onChange?: (open: boolean) => void) {
  const box = useRef<View>(null);
  const [anchor, setAnchor] = useState<FanAnchor | null>(null);
  // Scrolled away with its card, it would keep the action bar dimmed under the next person.
  const [wasActive, setWasActive] = useState(active);
  if (active !== wasActive) {
    setWasActive(active);
    setAnchor(null);
  }

  const isOpen = anchor !== null;
  const tell = useEffectEvent((open: boolean) => onChange?.(open));
  useEffect(() => {
    if (!isOpen) return;
    tell(true);
    return () => tell(false);
  }, [isOpen]);

  function open(key: string, answer: View | null) {
    if (!box.current) return;
    answer?.measureLayout(box.current, (_x, y, _width, height) => {
      feedback('select');
      setAnchor({ key, y, height });
    });
  }
  return { box, anchor, open, close: () => setAnchor(null) };
}
