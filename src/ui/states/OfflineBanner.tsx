import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { NewsView } from '../live';
import { DL } from '../motion';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { useFadeRise } from './use-fade-rise';

interface OfflineBannerProps {
  visible: boolean;
  /** Comes down over the screens instead of rising within one. */
  fromTop?: boolean;
}

export function OfflineBanner({ visible, fromTop = false }: OfflineBannerProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const enter = useFadeRise(fromTop ? { duration: DL.banner.in, rise: -DL.banner.dy } : {});
  if (!visible) return null;
  return (
    <NewsView
      accessible
      accessibilityRole="text"
      style={[styles.banner, { backgroundColor: c.inverse }, enter]}
    >
      <View style={[styles.dot, { backgroundColor: c.selectedEdgeSoft }]} />
      <Txt v="hint" color="onInverse" style={styles.text}>
        {t('j9.offline.banner')}
      </Txt>
    </NewsView>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 6,
    marginBottom: 8,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { flex: 1 },
});
