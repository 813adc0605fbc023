import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useLargeText } from '@/ui/use-large-text';

import { Rising } from './Rising';

export const useTilesPerRow = () => (useLargeText(1) ? 2 : 4);

interface TileRowsProps<Item> {
  items: readonly Item[];
  gap: number;
  /** The place of a tile in the entrance; null for one that is just there. */
  entrance: (index: number) => number | null;
  render: (item: Item) => ReactNode;
}

/** Tiles of equal width; empty cells fill up the last row. */
export function TileRows<Item extends { key: string }>({
  items,
  gap,
  entrance,
  render,
}: TileRowsProps<Item>) {
  const share = useTilesPerRow();
  const cell = (index: number) => {
    const item = items.at(index);
    const place = item ? entrance(index) : null;
    return place === null ? (
      <View key={item?.key ?? index} style={styles.cell}>
        {item && render(item)}
      </View>
    ) : (
      <Rising key={item?.key} index={place} style={styles.cell}>
        {item && render(item)}
      </Rising>
    );
  };
  return Array.from({ length: Math.ceil(items.length / share) }, (_, row) => (
    <View key={row} style={[styles.row, { gap }]}>
      {Array.from({ length: share }, (_, column) => cell(row * share + column))}
    </View>
  ));
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, cell: { flex: 1 } });
