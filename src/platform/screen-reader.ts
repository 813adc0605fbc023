import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Read after what is being said, or at once where it interrupts. */
export function announce(text: string, { interrupt = false } = {}): void {
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: !interrupt });
}

/** Android keeps nothing of what has been read. */
export function forgetAnnouncements(): void {}

/** False when the view has left the screen. */
export function focusView(view: unknown): boolean {
  const host = view as HostInstance | null;
  if (!host?.isConnected) return false;
  AccessibilityInfo.sendAccessibilityEvent(host, 'focus');
  return true;
}

/** Android doesn't tell. */
export const focusedView = (): unknown => null;

export function isScreenReaderOn(): Promise<boolean> {
  return AccessibilityInfo.isScreenReaderEnabled();
}

export function onScreenReader(fn: (on: boolean) => void): () => void {
  const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', fn);
  return () => subscription.remove();
}
