import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { onHardwareBack } from '@/platform/back-button';

/** While the screen is in front, the phone's back button does this and nothing else. */
export function useHardwareBack(handler: () => void, enabled = true): void {
  const focused = useIsFocused();
  const press = useEffectEvent(handler);
  useEffect(() => {
    if (!focused || !enabled) return;
    return onHardwareBack(() => {
      press();
      return true;
    });
  }, [focused, enabled]);
}
