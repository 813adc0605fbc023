import { useEffect, useEffectEvent, useState, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View, type ScrollViewProps } from 'react-native';

import { VirtualList } from '@/platform/view/virtual-list';

import { SMALL_BATCHES } from './batches';
import { NextPage, type Pages } from './NextPage';
import { PullRefresh, type PullOptions } from './PullRefresh';

interface PagedListProps<T> extends Pick<
  ScrollViewProps,
  'contentContainerStyle' | 'keyboardDismissMode' | 'testID'
> {
  items: readonly T[];
  keyOf: (item: T) => string;
  render: (item: T, index: number) => ReactNode;
  /** Of equal width. */
  columns?: number;
  /** Between rows, and between columns unless they have their own. */
  gap?: number;
  columnGap?: number;
  /** Scrolls with the rows. */
  header?: ReactElement;
  /** Stands in for the rows while there are none: a skeleton, an error, an empty state. */
  empty?: ReactElement | null;
  /** Under the last row of the last page. */
  end?: ReactElement | null;
  /** Ends the list in any case, also an empty one and one with further pages. */
  foot?: ReactElement;
  pages?: Pages;
  /** Further pages come by a link with this label instead of by scrolling. */
  moreLabel?: string;
  pull?: PullOptions;
}

const rowAt = <T,>(rows: readonly T[], index: number) => rows[index]!;
const count = (rows: readonly unknown[]) => rows.length;

function inRows<T>(items: readonly T[], columns: number): T[][] {
  const length = Math.ceil(items.length / columns);
  return Array.from({ length }, (_, row) => items.slice(row * columns, (row + 1) * columns));
}

/** The list for all long or paged content; it draws only the rows near the screen. */
export function PagedList<T>({
  items,
  keyOf,
  render,
  columns = 1,
  gap = 0,
  columnGap = gap,
  header,
  empty,
  end,
  foot,
  pages,
  moreLabel,
  pull,
  contentContainerStyle,
  ...rest
}: PagedListProps<T>) {
  const rows = inRows(items, columns);

  // The list tells its end only once; a page that brought no rows leaves the member there all the same.
  const [endSeenAt, setEndSeenAt] = useState(0);
  const atEnd = rows.length === 0 || rows.length === endSeenAt;
  const free = !pages?.isFetching && !pages?.isFetchingNextPage && !pages?.isFetchNextPageError;
  const due = atEnd && free && !moreLabel && !!pages?.hasNextPage;
  const loadNext = useEffectEvent(() => void pages?.fetchNextPage());
  useEffect(() => {
    if (due) loadNext();
  }, [due]);

  const drawRow = ({ item: row, index }: { item: T[]; index: number }) => (
    <View style={[columns > 1 && styles.row, { columnGap, paddingTop: index ? gap : 0 }]}>
      {columns === 1
        ? render(row[0]!, index)
        : Array.from({ length: columns }, (_, i) => (
            <View key={i} style={styles.column}>
              {i < row.length && render(row[i]!, index * columns + i)}
            </View>
          ))}
    </View>
  );

  const more = pages?.hasNextPage ? <NextPage pages={pages} moreLabel={moreLabel} /> : null;
  return (
    <VirtualList<T[]>
      {...rest}
      data={rows}
      getItem={rowAt}
      getItemCount={count}
      keyExtractor={(row) => keyOf(row[0]!)}
      renderItem={drawRow}
      ListHeaderComponent={header}
      ListEmptyComponent={more ? null : empty}
      ListFooterComponent={
        <>
          {more ?? (rows.length ? end : null)}
          {foot}
        </>
      }
      onEndReached={() => setEndSeenAt(rows.length)}
      onEndReachedThreshold={0.5}
      initialNumToRender={14}
      windowSize={11}
      {...SMALL_BATCHES}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[!rows.length && styles.grow, contentContainerStyle]}
      renderScrollComponent={pull && ((props) => <PullRefresh {...props} {...pull} />)}
    />
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  row: { flexDirection: 'row' },
  column: { flex: 1 },
});
