import { useEffect, useState, type ComponentProps } from 'react';
import { Platform } from 'react-native';
import Animated from 'react-native-reanimated';

import { Txt, type TxtProps } from './Txt';

/** Its entrance has made it visible by then. */
const THERE_AFTER_MS = 500;

type Live = 'polite' | 'assertive';

/**
 * The `aria-live` of what comes together with its text, as an error does. Android reads a live region when it changes,
 * but not when it comes: there it becomes one a moment later, which counts as a change.
 */
export function useLive(live: Live, on = true): Live | 'off' {
  const [there, setThere] = useState(Platform.OS === 'web');
  useEffect(() => {
    if (!on) return;
    const timer = setTimeout(() => setThere(true), THERE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [on]);
  return on && there ? live : 'off';
}

/** What went wrong: a screen reader says it as soon as it shows. */
export function AlertTxt(text: TxtProps) {
  return <Txt color="errorText" accessibilityRole="alert" {...text} aria-live={useLive('assertive')} />;
}

/** Something new on the screen, which a screen reader says after what it is saying. */
export function NewsView(view: ComponentProps<typeof Animated.View>) {
  return <Animated.View {...view} aria-live={useLive('polite')} />;
}
