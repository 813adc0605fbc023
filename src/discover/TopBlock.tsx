import { router } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useFeed } from '@/core/deck/feed-store';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { PendingStrip } from '@/identity/PendingStrip';
import { useVerified } from '@/identity/use-verified';
import { OutOfReach } from '@/ui/OutOfReach';
import { OfflineSlot } from '@/ui/states/OfflineSlot';

import type { useProximity } from './location/use-proximity';
import { DiscoverHeader } from './DiscoverHeader';
import { LocationBanner } from './location/LocationBanner';

const GUTTER = 18;
/** In a lower window, as its texts count it, two banners would push the face off the screen. */
const ROOM_FOR_TWO = 560;

interface TopBlockProps {
  /** Under the full-bleed photo. */
  covered: boolean;
  proximity: ReturnType<typeof useProximity>;
  onFilters: () => void;
}

/** The header, and under it whatever has to be said before the people. */
export function TopBlock({ covered, proximity, onFilters }: TopBlockProps) {
  const { lang } = useI18n();
  const basis = useFeed((feed) => feed.basis);
  const { height, fontScale } = useWindowDimensions();
  const alone = useVerified() || height / fontScale >= ROOM_FOR_TWO;
  // The cards tell the city as well.
  const banner = alone || proximity.banner !== 'off' ? proximity.banner : null;
  const actions = {
    moved: proximity.acceptMove,
    stale: proximity.refreshNow,
    travel: () => router.push('/settings/travel'),
    off: proximity.turnOn,
  };
  return (
    <OutOfReach when={covered}>
      <DiscoverHeader onFilters={onFilters} />
      <PendingStrip />
      <View style={styles.banners}>
        <OfflineSlot gutter={GUTTER} />
        {banner && (
          <LocationBanner key={banner} kind={banner} city={cityIn(lang, basis)} onAction={actions[banner]} />
        )}
      </View>
    </OutOfReach>
  );
}

const styles = StyleSheet.create({ banners: { paddingHorizontal: GUTTER } });
