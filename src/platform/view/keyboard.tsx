import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardController,
  KeyboardEvents,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller';

let height = 0;
const listeners = new Set<(height: number) => void>();

function moveTo(next: number) {
  if (next === height) return;
  height = next;
  for (const fn of [...listeners]) fn(next);
}

// "Will" lets the screen move along with the keyboard, "did" corrects a height that turned out different.
KeyboardEvents.addListener('keyboardWillShow', (event) => moveTo(event.height));
KeyboardEvents.addListener('keyboardDidShow', (event) => moveTo(event.height));
KeyboardEvents.addListener('keyboardWillHide', () => moveTo(0));
KeyboardEvents.addListener('keyboardDidHide', () => moveTo(0));

/** 0 while hidden. */
export function keyboardHeight(): number {
  return height;
}

export function onKeyboard(fn: (height: number) => void): () => void {
  listeners.add(fn);
  return () => void listeners.delete(fn);
}

export function dismissKeyboard(): void {
  void KeyboardController.dismiss();
}

/** Once, around the whole app. */
export function KeyboardRoot({ children }: { children: ReactNode }) {
  return <KeyboardProvider>{children}</KeyboardProvider>;
}

type FollowerProps = {
  /** Points further down while the keyboard is hidden, and while it is shown. */
  offset: { closed: number; open: number };
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Rides on the keyboard, frame by frame. */
export function KeyboardFollower({ offset, children, style }: FollowerProps) {
  return (
    <KeyboardStickyView offset={{ closed: offset.closed, opened: offset.open }} style={style}>
      {children}
    </KeyboardStickyView>
  );
}

/** Fills the window, less what the keyboard covers. */
export function KeyboardAvoider({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" style={{ flex: 1 }}>
      {children}
    </KeyboardAvoidingView>
  );
}
