import { useIsFocused } from 'expo-router';
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { create } from 'zustand';

import { useStage } from '../Stage';

import { OfflineBanner } from './OfflineBanner';
import { useOfflineBanner } from './use-offline-banner';

const EDGE = 10;

/** How many there are on the screen in front: with none, the shell lays its banner over the screen. */
export const useOfflineSlots = create(() => 0);

/** The offline banner under a screen's header; `gutter` is the screen's own side margin. */
export function OfflineSlot({ gutter, top }: { gutter: number; top?: number }) {
  const focused = useIsFocused();
  useLayoutEffect(() => {
    if (!focused) return;
    useOfflineSlots.setState((count) => count + 1, true);
    return () => useOfflineSlots.setState((count) => count - 1, true);
  }, [focused]);

  const offline = useOfflineBanner();
  // It moves what stands beneath it.
  useStage(offline);
  if (!offline) return null;
  return (
    <View style={{ marginHorizontal: EDGE - gutter, marginTop: top }}>
      <OfflineBanner visible />
    </View>
  );
}
