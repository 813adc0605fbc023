import { StyleSheet, View } from 'react-native';

import { SkeletonBox, SkeletonGroup } from '../accents/skeletons';
import { useTheme } from '../theme';

const leads = { tile: 12, avatar: 22, none: undefined } as const;

interface SearchSkeletonProps {
  rows?: number;
  /** What the rows to come begin with. */
  leading?: keyof typeof leads;
  testID?: string;
}

/** Stands in for the first results. */
export function SearchSkeleton({ rows = 4, leading = 'tile', testID }: SearchSkeletonProps) {
  const { c, card } = useTheme();
  const radius = leads[leading];
  return (
    <View testID={testID}>
      <SkeletonGroup>
        <View style={[styles.card, card, { backgroundColor: c.raised, borderColor: c.edge }]}>
          {Array.from({ length: rows }, (_, row) => (
            <View key={row} style={styles.row}>
              {radius !== undefined && <SkeletonBox width={44} height={44} radius={radius} />}
              <View style={styles.lines}>
                <SkeletonBox width={172} height={10} radius={5} />
                <SkeletonBox width={106} height={8} radius={4} />
              </View>
            </View>
          ))}
        </View>
      </SkeletonGroup>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 18, paddingVertical: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 80, paddingHorizontal: 16 },
  lines: { flex: 1, gap: 10 },
});
