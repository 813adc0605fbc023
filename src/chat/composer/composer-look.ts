import type { ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useKeyboardHeight } from '@/ui/use-keyboard-height';

/** The buttons on both sides of the field. */
export const SQUARE: ViewStyle = {
  width: 48,
  height: 48,
  marginBottom: 1,
  borderRadius: 16,
  alignItems: 'center',
  justifyContent: 'center',
};

/** Free space between the composer and the keyboard, or the bottom edge. */
export function useComposerGap(): number {
  const { bottom } = useSafeAreaInsets();
  return useKeyboardHeight() > 0 ? 8 : Math.max(22, bottom + 8);
}
