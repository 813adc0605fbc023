import { StyleSheet, View } from 'react-native';

import type { LeaderboardRow } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Avatar } from './Avatar';
import { rowLabel, rowName } from './row-name';

interface BoardRowProps {
  row: LeaderboardRow;
  /** Without it the row can't be pressed. */
  onReport?: () => void;
}

export function BoardRow({ row, onReport }: BoardRowProps) {
  const { c } = useTheme();
  const i18n = useI18n();
  const { t, num } = i18n;
  const label = rowLabel(row, i18n);
  const style = [styles.row, row.isMe && { borderColor: c.fg }];
  const content = (
    <>
      <Txt size={13} weight={700} tabular color="fg2" style={styles.place}>
        {num(row.place)}
      </Txt>
      <Avatar nickname={row.nickname} size={34} me={row.isMe} hidden={row.hidden} />
      <Txt size={14.5} weight={700} numberOfLines={1} color={row.hidden ? 'fg3' : 'fg'} style={styles.name}>
        {rowName(row, t)}
      </Txt>
      <Txt size={14.5} weight={900} tabular>
        {num(row.points)}
      </Txt>
    </>
  );
  if (!onReport) {
    return (
      <View accessible accessibilityLabel={label} testID="board-row" style={style}>
        {content}
      </View>
    );
  }
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityHint={t('j11b.lb.report.hint')}
      accessibilityActions={[{ name: 'longpress', label: t('j11b.lb.report.title') }]}
      onAccessibilityAction={onReport}
      onLongPress={onReport}
      testID="board-row"
      style={style}
    >
      {content}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 62,
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderColor: 'transparent',
    borderRadius: 16,
  },
  place: { minWidth: 22 },
  name: { flex: 1 },
});
