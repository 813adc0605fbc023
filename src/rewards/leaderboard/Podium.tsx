import { StyleSheet, View } from 'react-native';

import type { LeaderboardRow } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { DotSpring } from '@/ui/DotSpring';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Avatar } from './Avatar';
import { rowLabel, rowName } from './row-name';

/** From the start side: the second, the first and the third, with the heights of their blocks. */
export const COLUMNS = [
  { row: 1, height: 84, compact: 70, avatar: 52 },
  { row: 0, height: 112, compact: 92, avatar: 64 },
  { row: 2, height: 72, compact: 60, avatar: 52 },
] as const;

interface PodiumProps {
  /** The first three; a missing one leaves its block empty. */
  rows: readonly LeaderboardRow[];
  compact?: boolean;
  /** Celebrates the member's own place. */
  spark?: boolean;
}

export function Podium({ rows, compact = false, spark = false }: PodiumProps) {
  return (
    <View style={styles.podium} testID="podium">
      {COLUMNS.map((column) => (
        <Column
          key={column.row}
          row={rows[column.row]}
          lead={column.row === 0}
          height={compact ? column.compact : column.height}
          avatar={column.avatar}
          spark={spark}
        />
      ))}
    </View>
  );
}

interface ColumnProps {
  row: LeaderboardRow | undefined;
  lead: boolean;
  height: number;
  avatar: number;
  spark: boolean;
}

function Column({ row, lead, height, avatar, spark }: ColumnProps) {
  const { c } = useTheme();
  const i18n = useI18n();
  return (
    <View accessible={!!row} accessibilityLabel={row && rowLabel(row, i18n)} style={styles.column}>
      {row && (
        <>
          <View>
            <Avatar nickname={row.nickname} size={avatar} me={row.isMe} hidden={row.hidden} lead={lead} />
            {lead && <View style={[styles.crown, { backgroundColor: c.accent }]} />}
            {spark && row.isMe && <DotSpring size={10} color={c.fg} delay={300} style={styles.spark} />}
          </View>
          <Txt
            size={13}
            lh={19}
            weight={700}
            align="center"
            numberOfLines={2}
            maxFontSizeMultiplier={typeRules.tightScale}
            color={row.hidden ? 'fg3' : 'fg'}
            style={styles.name}
          >
            {rowName(row, i18n.t)}
          </Txt>
          <Txt size={12.5} lh={18} tabular color="fg2">
            {i18n.num(row.points)}
          </Txt>
        </>
      )}
      <View
        style={[
          styles.block,
          { height },
          lead
            ? { backgroundColor: c.inkButton }
            : [styles.edged, { backgroundColor: c.raised, borderColor: c.edge }],
        ]}
      >
        {row && (
          <Txt
            size={26}
            weight={900}
            color={lead ? 'onInkButton' : 'fg'}
            maxFontSizeMultiplier={typeRules.tightScale}
          >
            {i18n.num(row.place)}
          </Txt>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  podium: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  column: { flex: 1, alignItems: 'center', gap: 4 },
  crown: { position: 'absolute', top: -6, end: -6, width: 24, height: 24, borderRadius: 12 },
  spark: { position: 'absolute', top: 0, end: 0 },
  name: { maxWidth: 110 },
  block: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginTop: 4,
    paddingTop: 10,
    borderTopStartRadius: 16,
    borderTopEndRadius: 16,
  },
  edged: { borderWidth: 1, borderBottomWidth: 0 },
});
