import { AirplaneTiltIcon } from 'phosphor-react-native/src/icons/AirplaneTilt';
import { MapPinLineIcon } from 'phosphor-react-native/src/icons/MapPinLine';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { Icon } from '@/ui/Icon';
import { flatLook } from '@/ui/looks';
import { rise, useRm } from '@/ui/motion';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import type { FeedBanner } from './use-proximity';
import { TextButton } from '../overlays/TextButton';

const BANNERS: Record<FeedBanner, { message: TextKey; action: TextKey; rises?: true }> = {
  moved: { message: 'j4.banner.moved', action: 'j4.banner.yes', rises: true },
  stale: { message: 'j4.banner.moved', action: 'j4.banner.yes', rises: true },
  travel: { message: 'j4.u.travel.banner', action: 'j4.u.travel.manage' },
  off: { message: 'j4.banner.denied', action: 'j4.banner.turnOn' },
};

interface LocationBannerProps {
  kind: FeedBanner;
  city: string;
  onAction: () => unknown;
}

export function LocationBanner({ kind, city, onAction }: LocationBannerProps) {
  const theme = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const { busy, run } = useSingleFlight();
  const { message, action, rises } = BANNERS[kind];
  return (
    <Animated.View
      entering={rises && rise(rm)}
      accessibilityRole="summary"
      testID={`location-banner-${kind}`}
      style={[styles.banner, flatLook(theme, 'raised', 'edge')]}
    >
      {busy ? (
        <ArcLoader size={20} appearAfter={0} />
      ) : (
        <Icon as={kind === 'off' ? MapPinLineIcon : AirplaneTiltIcon} size={20} color="fg2" />
      )}
      <Txt size={13} lh={22} maxFontSizeMultiplier={typeRules.tightScale} style={styles.message}>
        {t(message, { city })}
      </Txt>
      <TextButton
        label={t(action)}
        size={13}
        color="fg"
        onPress={() => run(async () => onAction())}
        testID={`location-banner-${kind}-action`}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 4,
    marginBottom: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    minHeight: 46,
    borderRadius: 14,
  },
  message: { flex: 1 },
});
