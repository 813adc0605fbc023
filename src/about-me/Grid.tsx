import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface GridProps<Item> {
  items: readonly Item[];
  columns: number;
  /** A cell grows to the height of its row. */
  render: (item: Item, index: number) => ReactNode;
}

/** Cells of one width, in a shorter last row too. */
export function Grid<Item>({ items, columns, render }: GridProps<Item>) {
  return (
    <View style={styles.rows}>
      {Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => (
        <View key={row} style={styles.row}>
          {Array.from({ length: columns }, (_, column) => {
            const index = row * columns + column;
            const item = items[index];
            return (
              <View key={column} style={styles.cell}>
                {item !== undefined && render(item, index)}
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  cell: { flex: 1 },
});
