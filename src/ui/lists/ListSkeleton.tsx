import { StyleSheet, View } from 'react-native';

import { SkeletonBox, SkeletonGroup } from '../accents/skeletons';

interface ListSkeletonProps {
  rows?: number;
  /** Diameter of a row's picture. */
  circle?: number;
  testID?: string;
}

/** Stands in for a list that loads for the first time. */
export function ListSkeleton({ rows = 5, circle = 56, testID = 'list-skeleton' }: ListSkeletonProps) {
  return (
    <SkeletonGroup>
      <View testID={testID} style={styles.list}>
        {Array.from({ length: rows }, (_, i) => (
          <View key={i} style={styles.row}>
            <SkeletonBox width={circle} height={circle} radius={circle / 2} />
            <View style={styles.bars}>
              <SkeletonBox width="45%" height={14} />
              <SkeletonBox width="75%" height={12} />
            </View>
          </View>
        ))}
      </View>
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  list: { gap: 18 },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 12 },
  bars: { flex: 1, gap: 8 },
});
