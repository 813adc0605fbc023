import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { StyleSheet, View } from 'react-native';

import type { LeaderboardPeriod } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { IconButton } from '@/ui/controls/IconButton';
import { Dg } from '@/ui/glyphs/glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { Side } from './paging';
import { pageDots, periodLabel } from './period';

interface PeriodHeaderProps {
  period: LeaderboardPeriod | null;
  /** Whether there is a page on that side. */
  leads: (side: Side) => boolean;
  onTurn: (side: Side) => void;
}

/** Which period is on the board, between the ways to the ones beside it. */
export function PeriodHeader({ period, leads, onTurn }: PeriodHeaderProps) {
  const { t, lang } = useI18n();
  const { fontScale } = useTheme();
  const arrow = (side: Side, icon: GlyphComponent) => (
    <Arrow
      icon={icon}
      label={t(`j11b.lb.${side}`)}
      enabled={leads(side)}
      onPress={() => onTurn(side)}
      side={side}
    />
  );
  return (
    <View style={styles.row}>
      {arrow('prev', CaretLeftIcon)}
      <View style={styles.middle}>
        <Txt
          size={16}
          weight={900}
          align="center"
          maxFontSizeMultiplier={typeRules.tightScale}
          testID="board-period"
        >
          {period ? inLines(periodLabel(period, lang), fontScale) : ' '}
        </Txt>
        <View style={styles.status}>{period && <Status final={period.status === 'final'} />}</View>
        <Dots period={period} />
      </View>
      {arrow('next', CaretRightIcon)}
    </View>
  );
}

const LINE = 27;

/** Between the arrows of a small phone a long one needs two lines: one for each calendar. */
const inLines = (label: string, fontScale: number): string =>
  label.length * fontScale > LINE ? label.replace(' · ', '\n') : label;

interface ArrowProps {
  icon: GlyphComponent;
  label: string;
  enabled: boolean;
  onPress: () => void;
  side: Side;
}

function Arrow({ icon, label, enabled, onPress, side }: ArrowProps) {
  const { c } = useTheme();
  return (
    <IconButton
      variant="raised"
      flipRtl
      icon={icon}
      glyph={18}
      label={label}
      disabled={!enabled}
      onPress={onPress}
      testID={`board-${side}`}
      style={{ borderWidth: 1, borderColor: c.edge, opacity: enabled ? 1 : 0.4 }}
    />
  );
}

function Status({ final }: { final: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <StatusPill label={t(final ? 'j11b.lb.final' : 'j11b.lb.ongoing')} tone={final ? 'fg' : 'verifiedText'}>
      {final ? (
        <Dg name="check" size={14} color="fg2" />
      ) : (
        <View style={[styles.live, { backgroundColor: c.live }]} />
      )}
    </StatusPill>
  );
}

function Dots({ period }: { period: LeaderboardPeriod | null }) {
  const { c } = useTheme();
  const { t, digits } = useI18n();
  const { total, active } = period ? pageDots(period.index, period.count) : { total: 5, active: 3 };
  const label = period && t('j11b.lb.page', { n: digits(period.index + 1), count: digits(period.count) });
  return (
    <View accessible accessibilityLabel={label ?? undefined} style={styles.dots}>
      {Array.from({ length: total }, (_, index) => (
        <View
          key={index}
          style={[
            styles.dot,
            { backgroundColor: c.fg3 },
            index === active && [styles.lit, { backgroundColor: c.fg }],
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  middle: { flex: 1, alignItems: 'center', gap: 6 },
  status: { minHeight: 26 },
  live: { width: 7, height: 7, borderRadius: 3.5 },
  dots: { flexDirection: 'row', gap: 5 },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
  lit: { width: 16 },
});
