import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { EmptyWordmark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Dg, DgKnock } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { flatLook } from '@/ui/looks';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

/** The city was set by hand, so nobody's distance is known. */
export function DeniedInfo() {
  const theme = useTheme();
  const { t } = useI18n();
  return (
    <View
      accessibilityRole="summary"
      testID="nearby-denied-info"
      style={[styles.info, flatLook(theme, 'sunken', 'edge')]}
    >
      <DgKnock color="sunken">
        <Dg name="info" size={20} color="fg2" />
      </DgKnock>
      <Txt size={13} lh={22} color="fg2" style={styles.fill}>
        {t('j4.nearby.deniedInfo')}
      </Txt>
    </View>
  );
}

export function LoadingRows() {
  const { t } = useI18n();
  return (
    <View testID="nearby-loading" style={styles.loading}>
      <SkeletonGroup>
        {[0, 1].map((row) => (
          <View key={row} style={styles.skeleton}>
            <SkeletonBox width={44} height={44} radius={22} />
            <SkeletonBox width="100%" height={14} radius={7} style={styles.fill} />
          </View>
        ))}
      </SkeletonGroup>
      <Txt size={13} lh={22} color="fg2">
        {t('j4.nearby.loading')}
      </Txt>
    </View>
  );
}

export function EmptySpots({ onAdd }: { onAdd: () => void }) {
  const { t } = useI18n();
  return (
    <View testID="nearby-empty" style={styles.empty}>
      <EmptyWordmark />
      <Txt align="center">{t('j4.nearby.empty')}</Txt>
      <Button kind="outline" label={t('j4.nearby.addPlace')} onPress={onAdd} testID="nearby-add-place" />
    </View>
  );
}

export function SheetError({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18n();
  return (
    <View testID="nearby-error" style={styles.error}>
      <Txt align="center">{t('j9.network.body')}</Txt>
      <TextLink label={t('common.retry')} onPress={onRetry} testID="nearby-retry" />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  info: {
    flexDirection: 'row',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 14,
  },
  loading: { gap: 8 },
  skeleton: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 60 },
  empty: { alignItems: 'center', gap: 12 },
  error: { alignItems: 'center', gap: 4 },
});
