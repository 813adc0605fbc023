import { useSyncExternalStore } from 'react';

import { keyboardHeight, onKeyboard } from '@/platform/keyboard';

export const useKeyboardHeight = (): number =>
  useSyncExternalStore(onKeyboard, keyboardHeight, keyboardHeight);
