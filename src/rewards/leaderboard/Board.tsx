import { StyleSheet, View } from 'react-native';

import type { LeaderboardPage, LeaderboardRow, PeriodKind } from '@/core/wire/leaderboard';
import { hasText } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { IconTile } from '@/ui/atoms/IconTile';
import { DG } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { BoardRow } from './BoardRow';
import { COLUMNS, Podium } from './Podium';
import { podiumTie } from './podium-tie';

interface BoardProps {
  page: LeaderboardPage;
  kind: PeriodKind;
  onReport: (row: LeaderboardRow) => void;
}

/** The ranking of one period. */
export function Board({ page, kind, onReport }: BoardProps) {
  const { c } = useTheme();
  const rows = page.rows ?? [];
  if (!rows.length) return <EmptyPeriod kind={kind} />;

  const podium = rows.slice(0, 3);
  const canReport = ({ isMe, hidden, nickname }: LeaderboardRow) =>
    page.joined && !isMe && !hidden && !!nickname;
  return (
    <>
      <View>
        <Podium rows={podium} spark={podium.some(({ isMe }) => isMe)} />
        <View style={{ height: 1, backgroundColor: c.divider }} />
      </View>
      <TieNote places={podium.map(({ place }) => place)} />
      {rows.slice(3).map((row, index) => (
        <BoardRow key={index} row={row} onReport={canReport(row) ? () => onReport(row) : undefined} />
      ))}
    </>
  );
}

function TieNote({ places }: { places: number[] }) {
  const { t } = useI18n();
  const tie = podiumTie(places);
  if (!tie) return null;
  const ord = (place: number) => {
    const key = `j11b.lb.ord.${Math.min(4, place)}`;
    return hasText(key) ? t(key) : '';
  };
  return (
    <Txt size={12.5} lh={21} color="fg2" testID="board-tie">
      {t(tie.count === 3 ? 'j11b.lb.tie.3' : 'j11b.lb.tie.2', { ord: ord(tie.place), next: ord(tie.next) })}
    </Txt>
  );
}

function EmptyPeriod({ kind }: { kind: PeriodKind }) {
  const { t } = useI18n();
  return (
    <View style={styles.empty} testID="board-empty">
      <IconTile size={60} icon={DG.podium} />
      <Txt size={17} weight={900} align="center" accessibilityRole="header">
        {t(`j11b.lb.empty.${kind}`)}
      </Txt>
      <Txt size={14} lh={24} color="fg2" align="center">
        {t(`j11b.lb.empty.body.${kind}`)}
      </Txt>
    </View>
  );
}

export const BoardSkeleton = () => (
  <SkeletonGroup>
    <View style={styles.podium}>
      {COLUMNS.map(({ row, height, avatar }) => (
        <View key={row} style={styles.column}>
          <SkeletonBox width={avatar} height={avatar} radius={avatar / 2} />
          <SkeletonBox width={70} height={14} />
          <SkeletonBox width="100%" height={height} radius={16} />
        </View>
      ))}
    </View>
    {[0, 1, 2, 3].map((n) => (
      <View key={n} style={styles.row}>
        <SkeletonBox width={22} height={14} />
        <SkeletonBox width={34} height={34} radius={17} />
        <View style={styles.name}>
          <SkeletonBox width="70%" height={14} />
        </View>
        <SkeletonBox width={44} height={14} />
      </View>
    ))}
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: 12, marginTop: 150 },
  podium: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  column: { flex: 1, alignItems: 'center', gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 62, paddingHorizontal: 12 },
  name: { flex: 1 },
});
