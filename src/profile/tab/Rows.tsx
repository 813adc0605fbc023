import { router, type Href } from 'expo-router';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { ltr } from '@/i18n/bidi';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeRowDot } from '@/notifications/dots';
import { useMyReferral } from '@/referral/use-my-referral';
import { usePointsSummary } from '@/rewards/points-api';
import { DotSpring } from '@/ui/DotSpring';
import { DG } from '@/ui/glyphs/glyphs';
import { PointsGlyph } from '@/ui/glyphs/points-gauge';
import type { GlyphComponent } from '@/ui/Icon';
import { riseItem, useRm } from '@/ui/motion';
import { ProfileRow } from '@/ui/rows/ProfileRow';
import { useTheme } from '@/ui/theme';
import { Txt, type TxtProps } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

interface MenuRow {
  /** Also the key by which a notice points at the row. */
  id: string;
  icon: GlyphComponent;
  label: TextKey;
  href: Href;
}

const MENU = [
  { id: 'safety', icon: DG.shield, label: 'shell.safetyCentre', href: '/safety' },
  { id: 'points', icon: PointsGlyph, label: 'j7.u.row.points', href: '/points' },
  { id: 'leaderboard', icon: DG.podium, label: 'j7.u.row.leaderboard', href: '/leaderboard' },
  { id: 'games', icon: DG.game, label: 'j7.row.games', href: '/games' },
  { id: 'referral', icon: DG.gift, label: 'j7.u.row.referral', href: '/referral' },
  { id: 'glances', icon: DG.eye, label: 'j7.row.glances', href: '/glances' },
  { id: 'settings', icon: DG.settings, label: 'j7.row.settings', href: '/settings' },
  { id: 'help', icon: DG.help, label: 'j7.row.help', href: '/help' },
] as const satisfies MenuRow[];

type RowId = (typeof MENU)[number]['id'];

/** The ways from the profile to the rest of the app. */
export function Rows({ subset }: { subset?: readonly RowId[] }) {
  const { t, num } = useI18n();
  const rm = useRm();
  const points = usePointsSummary().data;
  const code = useMyReferral().data?.code;

  const values: Partial<Record<RowId, ReactNode>> = {
    safety: <Value>{t('shell.safetyCentreSub')}</Value>,
    points: points?.enabled && <Value testID="j7-row-points-value">{num(points.available)}</Value>,
    leaderboard: <Value>{t('j7.u.row.leaderboardValue')}</Value>,
    games: <Value>{t('j7.u.row.gamesValue')}</Value>,
    referral: !!code && (
      <Value color="fg2" weight={700} style={styles.code} testID="j7-row-referral-code">
        {ltr(code)}
      </Value>
    ),
  };
  const rows = MENU.filter(({ id }) => subset?.includes(id) ?? true);

  return (
    <View>
      {rows.map((row, index) => (
        <Animated.View key={row.id} entering={riseItem(rm, index)}>
          <TrailRow row={row} value={values[row.id]} last={index === rows.length - 1} />
        </Animated.View>
      ))}
    </View>
  );
}

function TrailRow({ row, value, last }: { row: MenuRow; value: ReactNode; last: boolean }) {
  const { t } = useI18n();
  const dot = useNoticeRowDot('profile', row.id);
  const label = t(row.label);
  return (
    <ProfileRow
      icon={row.icon}
      label={label}
      name={dot ? t('j9.route.rowWithDot', { row: label }) : label}
      pill={
        <>
          {value}
          <RowDot on={dot} testID={`j7-row-${row.id}-dot`} />
        </>
      }
      onPress={() => router.push(row.href)}
      last={last}
      testID={`j7-row-${row.id}`}
    />
  );
}

function Value({ style, ...text }: TxtProps) {
  // Beside a large label it would be cut to its first letters.
  if (useLargeText()) return null;
  return <Txt v="hint" color="fg3" numberOfLines={1} {...text} style={[styles.value, style]} />;
}

/** Takes no room until it is first on; then it stays, to be able to fade out. */
function RowDot({ on, testID }: { on: boolean; testID: string }) {
  const { c } = useTheme();
  const [wasOn, setWasOn] = useState(on);
  if (on && !wasOn) setWasOn(true);
  if (!wasOn) return null;
  return (
    <View testID={on ? testID : undefined}>
      <DotSpring size={8} color={c.fg} show={on} />
    </View>
  );
}

const styles = StyleSheet.create({
  value: { flexShrink: 1 },
  code: { letterSpacing: 1 },
});
