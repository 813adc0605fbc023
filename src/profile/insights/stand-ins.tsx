import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { IconTile } from '@/ui/atoms/IconTile';
import { Mark } from '@/ui/brand';
import { Button, type ButtonProps } from '@/ui/controls/Button';
import { DG } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { TILE } from './PersonTile';

export const GRID = { gap: 14, columnGap: 12 } as const;

export function GridSkeleton() {
  return (
    <SkeletonGroup>
      <View style={{ gap: GRID.gap }}>
        {[0, 1].map((row) => (
          <View key={row} style={styles.row}>
            {[0, 1].map((column) => (
              <View key={column} style={styles.cell}>
                <SkeletonBox width="100%" {...TILE} />
                <SkeletonBox width="60%" height={14} radius={7} />
              </View>
            ))}
          </View>
        ))}
      </View>
    </SkeletonGroup>
  );
}

export function ZeroBlock() {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <Block
      kind="zero"
      action={{
        kind: 'outline',
        label: t('j7.u.insights.improve'),
        onPress: () => router.push('/profile/edit'),
        testID: 'j7-insights-improve',
      }}
    >
      <Mark size={44} coralDot={false} label={null} />
      <View style={[styles.nobody, { borderColor: c.control }]} />
    </Block>
  );
}

export function ErrorBlock({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18n();
  return (
    <Block
      kind="error"
      action={{ kind: 'ink', label: t('j7.u.retry'), onPress: onRetry, testID: 'j7-insights-retry' }}
    >
      <IconTile icon={DG.refresh} size={56} />
    </Block>
  );
}

interface BlockProps {
  kind: 'zero' | 'error';
  action: ButtonProps;
  /** The picture above the words. */
  children: ReactNode;
}

function Block({ kind, action, children }: BlockProps) {
  const { t } = useI18n();
  return (
    <View testID={`j7-insights-${kind}`} style={styles.block}>
      <View aria-hidden style={styles.picture}>
        {children}
      </View>
      <Txt v="stateTitle" align="center" accessibilityRole="header">
        {t(`j7.u.insights.${kind}Title`)}
      </Txt>
      <Txt
        size={13}
        lh={22}
        color="fg2"
        align="center"
        accessibilityRole={kind === 'error' ? 'alert' : undefined}
      >
        {t(`j7.u.insights.${kind}Body`)}
      </Txt>
      <Button {...action} size={44} width="hug" align="center" style={styles.action} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GRID.columnGap },
  cell: { flex: 1, gap: 8 },
  block: {
    flexGrow: 1,
    minHeight: 360,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  picture: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 6 },
  nobody: { width: 20, height: 20, borderRadius: 10, borderWidth: 1.5, borderStyle: 'dashed' },
  action: { marginTop: 8 },
});
