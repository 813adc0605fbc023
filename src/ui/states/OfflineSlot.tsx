import { View } from 'react-native';

import { OfflineBanner } from './OfflineBanner';
import { useOfflineBanner } from './use-offline-banner';

const EDGE = 10;

/** The offline banner under a screen's header; `gutter` is the screen's own side margin. */
export function OfflineSlot({ gutter, top }: { gutter: number; top?: number }) {
  if (!useOfflineBanner()) return null;
  return (
    <View style={{ marginHorizontal: EDGE - gutter, marginTop: top }}>
      <OfflineBanner visible />
    </View>
  );
}
