import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useKeyboardHeight } from '../use-keyboard-height';

import { hostToasts, useToastPlace, type FooterRoom } from './toast-place';

const GAP = 8;

/** Where toasts stand while no sheet or dialog is open: above the footers of the screen in front. */
export function ScreenToasts() {
  const topmost = useToastPlace(({ windows }) => windows.length === 0);
  const footers = useToastPlace((place) => place.footers);
  const sum = (part: keyof FooterRoom) => footers.reduce((total, footer) => total + footer[part], 0);
  return topmost && <Outlet above={sum('height') + sum('below')} onKeys={sum('height')} />;
}

/** Where toasts stand while this window is the topmost. */
export function WindowToasts({ above = 0 }: { above?: number }) {
  const id = useId();
  useEffect(() => hostToasts(id), [id]);
  const topmost = useToastPlace(({ windows }) => windows.at(-1) === id);
  return topmost && <Outlet above={above} />;
}

interface OutletProps {
  /** Height of what must stay in reach at the bottom. */
  above: number;
  /** Height of what rides on the keyboard. */
  onKeys?: number;
}

function Outlet({ above, onKeys = 0 }: OutletProps) {
  const toast = useToastPlace((place) => place.toast);
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  if (!toast) return null;
  const overKeys = keyboard && keyboard + 12 + (onKeys && onKeys + GAP);
  return (
    <View pointerEvents="box-none" style={[styles.layer, { paddingTop: insets.top + GAP }]}>
      {toast}
      <View style={[styles.room, { height: Math.max(34, insets.bottom + GAP, above + GAP, overKeys) }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000, justifyContent: 'flex-end' },
  // Gives way where a tall sheet leaves no room above it.
  room: { flexShrink: 1, pointerEvents: 'none' },
});
