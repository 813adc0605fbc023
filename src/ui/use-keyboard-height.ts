import { useSyncExternalStore } from 'react';

import { keyboardHeight, onKeyboard } from '@/platform/view/keyboard';

export const useKeyboardHeight = (): number =>
  useSyncExternalStore(onKeyboard, keyboardHeight, keyboardHeight);
