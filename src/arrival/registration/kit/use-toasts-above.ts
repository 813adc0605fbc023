import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';

import { useToast } from '@/ui/overlay/toast';

const GAP = 8;

/** The next screen asks before the last one lets go. */
let holder: object | null = null;

/** While the screen is in front, toasts stand above its footer of this height. */
export function useToastsAbove(height: number): void {
  const toasts = useToast();
  const focused = useIsFocused();
  useEffect(() => {
    if (!focused || !height) return;
    const own = {};
    holder = own;
    toasts.setBottomInset(height + GAP);
    return () => {
      if (holder === own) toasts.setBottomInset(0);
    };
  }, [toasts, focused, height]);
}
