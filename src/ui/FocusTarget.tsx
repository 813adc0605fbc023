import { useLocalSearchParams } from 'expo-router';
import { cloneElement, isValidElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Flash } from './accents/Flash';
import { useRm } from './motion';
import { useScrollHost } from './Screen';

/** The screen has arrived by then. */
const SETTLE_MS = 360;
const SCROLL_MS = 320;
const BOTTOM_MARGIN = 16;

/** Filled by the settings' map: an option that it doesn't name would never be found. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface FocusIds {}
export type FocusId = keyof FocusIds;

interface FocusTargetProps {
  /** The values of the route's `focus` parameter that mean this option. */
  id: FocusId | readonly FocusId[];
  radius?: number;
  /** How far the flash reaches beyond both sides. */
  bleed?: number;
  /** Handed on to the row inside, for a grouped card. */
  last?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** An option that the settings search can land on: it is scrolled into view and flashes once. */
export function FocusTarget({ id, radius = 0, bleed = 0, last, style, children }: FocusTargetProps) {
  const { focus } = useLocalSearchParams<{ focus?: string }>();
  const active = [id].flat().some((each) => each === focus);
  return (
    <View testID={active ? `settings-focus-${focus}` : undefined} style={style}>
      {last !== undefined && isValidElement<{ last?: boolean }>(children)
        ? cloneElement(children, { last })
        : children}
      {active && <Landing radius={radius} bleed={bleed} />}
    </View>
  );
}

function Landing({ radius, bleed }: { radius: number; bleed: number }) {
  const rm = useRm();
  const host = useScrollHost();
  const target = useRef<View>(null);
  const [step, setStep] = useState<'unplaced' | 'settling' | 'scrolling' | 'landed'>('unplaced');

  const advance = useEffectEvent(() => {
    const scroller = host?.current;
    const viewport = scroller?.getNativeScrollRef();
    if (step === 'scrolling' || !scroller || !viewport) return setStep('landed');
    viewport.measureInWindow((_x, viewportTop, _width, room) =>
      target.current?.measureInWindow((_x, top, _width, height) => {
        const offset = top - viewportTop;
        const hidden = room > 0 && (offset < 0 || offset + height > room - BOTTOM_MARGIN);
        if (hidden) scroller.scrollTo({ y: Math.max(0, offset - room / 3), animated: !rm });
        setStep(hidden && !rm ? 'scrolling' : 'landed');
      }),
    );
  });

  useEffect(() => {
    if (step === 'unplaced' || step === 'landed') return;
    const timer = setTimeout(() => advance(), step === 'settling' ? SETTLE_MS : SCROLL_MS);
    return () => clearTimeout(timer);
  }, [step]);

  return (
    <View
      ref={target}
      onLayout={() => setStep((now) => (now === 'unplaced' ? 'settling' : now))}
      style={[styles.over, { start: -bleed, end: -bleed }]}
    >
      <Flash run={step === 'landed'} radius={radius} />
    </View>
  );
}

const styles = StyleSheet.create({
  over: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'none' },
});
