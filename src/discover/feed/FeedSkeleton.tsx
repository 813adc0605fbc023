import { StyleSheet, View } from 'react-native';

import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';

export function FeedSkeleton() {
  return (
    <SkeletonGroup>
      <View testID="feed-skeleton" style={styles.card}>
        <SkeletonBox width="46%" height={26} radius={8} />
        <SkeletonBox width="70%" height={14} radius={7} />
        <SkeletonBox width="60%" height={12} />
        <SkeletonBox width="100%" height={330} radius={22} />
        <SkeletonBox width="100%" height={80} radius={18} />
      </View>
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({ card: { gap: 12, paddingHorizontal: 18, paddingTop: 8 } });
