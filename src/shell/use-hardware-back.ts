import { useIsFocused, useNavigation } from 'expo-router';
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

/** For a screen whose every exit must pass through its own hands: back does this, and no swipe gets round it. */
export function useOwnBack(handler: () => void, enabled = true): void {
  const navigation = useNavigation();
  useHardwareBack(handler, enabled);
  useEffect(() => navigation.setOptions({ gestureEnabled: !enabled }), [navigation, enabled]);
}
