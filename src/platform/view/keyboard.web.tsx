import { useEffect, useSyncExternalStore, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { onSim, sim } from '../sim';

/** What is covered at the bottom by less than this is the browser's own bar. */
const LEAST = 80;

/** 0 while hidden. */
export function keyboardHeight(): number {
  if (sim.keyboard !== undefined) return sim.keyboard;
  const seen = globalThis.visualViewport;
  if (!seen || seen.scale > 1) return 0;
  const covered = Math.round(window.innerHeight - seen.height - seen.offsetTop);
  return covered < LEAST ? 0 : covered;
}

export function onKeyboard(fn: (height: number) => void): () => void {
  let last = keyboardHeight();
  const check = () => {
    const height = keyboardHeight();
    if (height === last) return;
    last = height;
    fn(height);
  };
  const endSim = onSim('keyboard', check);
  globalThis.visualViewport?.addEventListener('resize', check);
  globalThis.visualViewport?.addEventListener('scroll', check);
  return () => {
    endSim();
    globalThis.visualViewport?.removeEventListener('resize', check);
    globalThis.visualViewport?.removeEventListener('scroll', check);
  };
}

export function dismissKeyboard(): void {
  const field = globalThis.document?.activeElement;
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.blur();
}

/** Once, around the whole app. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  useEffect(() => {
    document.addEventListener('keydown', pressByKey, true);
    return () => document.removeEventListener('keydown', pressByKey, true);
  }, []);
  return children;
}

/** Controls that answer to a key in every browser, but not as React Native draws them there. */
const UNANSWERED: Record<string, string> = {
  ' ': '[role=checkbox], [role=menuitem], [role=radio], [role=switch], [role=tab]',
  Enter: '[role=link]:not([href])',
};

function pressByKey(event: KeyboardEvent): void {
  const control = event.target as HTMLElement;
  const controls = UNANSWERED[event.key];
  if (!controls || !control.matches(controls)) return;
  event.preventDefault();
  if (!event.repeat) control.click();
}

type FollowerProps = {
  /** Points further down while the keyboard is hidden, and while it is shown. */
  offset: { closed: number; open: number };
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

const glide = { transitionProperty: 'transform', transitionDuration: '250ms' } as ViewStyle;

/** Rides on the keyboard. */
export function KeyboardFollower({ offset, children, style }: FollowerProps) {
  const height = useSyncExternalStore(onKeyboard, keyboardHeight, () => 0);
  const translateY = height > 0 ? offset.open - height : offset.closed;
  return <View style={[style, glide, { transform: [{ translateY }] }]}>{children}</View>;
}

/** Fills the window, less what the keyboard covers. */
export function KeyboardAvoider({ children }: { children: ReactNode }) {
  const height = useSyncExternalStore(onKeyboard, keyboardHeight, () => 0);
  return <View style={{ flex: 1, paddingBottom: height }}>{children}</View>;
}
