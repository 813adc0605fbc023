import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Line, Path } from 'react-native-svg';

import type { GameOf } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

import { XO_BOARD, XO_CELL, XO_GAP, xoStroke } from './xo-geometry';

interface XoBoardProps extends Pick<GameOf<'xo'>, 'board' | 'line'> {
  /** Only while the member may play. */
  onPlay?: (cell: number) => void;
}

const ROWS = [
  [0, 1, 2],
  [3, 4, 5],
  [6, 7, 8],
];

export function XoBoard({ board, line, onPlay }: XoBoardProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  const stroke = xoStroke(line, isRTL);
  return (
    <View accessibilityLabel={t('j8.xo.board')} style={styles.board}>
      {ROWS.map((cells, row) => (
        <View key={row} style={styles.row}>
          {cells.map((cell) => (
            <PressableScale
              key={cell}
              accessibilityLabel={t('j8.xo.cell', {
                n: cell + 1,
                state: board[cell]?.toUpperCase() || t('j8.xo.cell.empty'),
              })}
              disabled={!onPlay || !!board[cell]}
              onPress={() => onPlay?.(cell)}
              testID={`j8-xo-cell-${cell}`}
              style={[styles.cell, { backgroundColor: c.fill }]}
            >
              {!!board[cell] && (
                <Svg width={22} height={22} fill="none" stroke={c.fg} strokeWidth={4} strokeLinecap="round">
                  {board[cell] === 'x' ? <Path d="M3 3L19 19M19 3L3 19" /> : <Circle cx={11} cy={11} r={9} />}
                </Svg>
              )}
            </PressableScale>
          ))}
        </View>
      ))}
      {stroke && (
        <View aria-hidden style={[StyleSheet.absoluteFill, styles.over]}>
          <Svg width={XO_BOARD} height={XO_BOARD}>
            <Line {...stroke} stroke={c.accent} strokeWidth={4} strokeLinecap="round" />
          </Svg>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { alignSelf: 'center', gap: XO_GAP },
  row: { flexDirection: 'row', gap: XO_GAP },
  cell: { width: XO_CELL, height: XO_CELL, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  over: { pointerEvents: 'none' },
});
