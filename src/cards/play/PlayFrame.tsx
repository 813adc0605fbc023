import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { Mark } from '@/ui/brand';
import { Card } from '@/ui/Card';
import { D, rise, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';

interface PlayFrameProps {
  top: string;
  /** Stands between the top line and the card. */
  lead?: ReactNode;
  children: ReactNode;
  testID: string;
}

/** A game among the people of the feed. */
export function PlayFrame({ top, lead, children, testID }: PlayFrameProps) {
  const rm = useRm();
  return (
    <View testID={testID} style={styles.frame}>
      <View style={styles.top}>
        <Mark size={20} label={null} />
        <Txt size={13} lh={20} weight={500} color="fg2">
          {top}
        </Txt>
      </View>
      {lead}
      <Animated.View entering={rise(rm, { duration: D.slow })}>
        <Card padding={20} gap={14} radius={24}>
          {children}
        </Card>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { gap: 16, paddingHorizontal: 18, paddingVertical: 24 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
