import { router } from 'expo-router';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { HeaderPointsChip } from '@/rewards/HeaderPointsChip';
import { Chip } from '@/ui/atoms/Chip';
import { Lockup } from '@/ui/brand';
import { DG } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

interface NearbyHeaderProps {
  /** Empty while it isn't known. */
  city: string;
  /** It was set by hand. */
  manual: boolean;
  onLayout: (event: LayoutChangeEvent) => void;
}

export function NearbyHeader({ city, manual, onLayout }: NearbyHeaderProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const large = useLargeText(1);
  const paddingTop = useSafeAreaInsets().top;
  return (
    <View onLayout={onLayout} style={[styles.header, { paddingTop, backgroundColor: c.canvas }]}>
      <View style={styles.row}>
        <Lockup size={22} word="light" />
        <HeaderPointsChip testID="nearby-points-chip" />
      </View>
      <View style={styles.row}>
        <Txt v="rootTitle" accessibilityRole="header">
          {t('tabs.nearby')}
        </Txt>
        {city !== '' && (
          <Chip
            kind="choice"
            role="button"
            icon={DG.pin}
            label={manual && !large ? t('j4.nearby.manualCity', { city }) : city}
            onPress={() => router.push('/settings/location')}
            testID="nearby-city"
            style={styles.city}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 4, paddingHorizontal: 18, paddingBottom: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
  },
  city: { flexShrink: 1 },
});
