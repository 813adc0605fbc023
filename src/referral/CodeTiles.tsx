import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { LeftToRight } from '@/ui/LeftToRight';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { codeTiles } from './referral-rules';

const LENGTH = 6;

/** The member's own code, a tile for each character; in both languages it is read from the left. */
export function CodeTiles({ code }: { code: string | undefined }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View
      accessible
      accessibilityLabel={code ? t('j11b.ref.code', { code: [...code].join(' ') }) : t('j11b.ref.loading')}
      testID="referral-tiles"
      style={[styles.card, { borderColor: c.edge, backgroundColor: c.raised }]}
    >
      {code ? (
        <LeftToRight style={styles.tiles}>
          {codeTiles(code).map(({ char, gapBefore }, index) => (
            <View
              key={index}
              style={[
                styles.tile,
                { borderColor: c.edge, backgroundColor: c.canvas },
                gapBefore && styles.gap,
              ]}
            >
              <Txt size={24} weight={900} tabular maxFontSizeMultiplier={typeRules.tightScale} writing="ltr">
                {char}
              </Txt>
            </View>
          ))}
        </LeftToRight>
      ) : (
        <SkeletonGroup>
          <View style={styles.tiles}>
            {Array.from({ length: LENGTH }, (_, index) => (
              <SkeletonBox key={index} width={38} height={52} radius={12} />
            ))}
          </View>
        </SkeletonGroup>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingVertical: 20, paddingHorizontal: 8, borderWidth: 1, borderRadius: 20 },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 8, maxWidth: '100%' },
  tile: {
    flexShrink: 1,
    width: 44,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
  },
  gap: { marginLeft: 10 },
});
