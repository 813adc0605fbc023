import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Mark } from '@/ui/brand';
import { BackButton } from '@/ui/controls/headers';

/** The top row of the about-me screens; `children` follow the mark. */
export function AboutHeader({ onBack, children }: { onBack?: () => void; children?: ReactNode }) {
  return (
    <View style={styles.row}>
      {onBack && <BackButton onPress={onBack} />}
      <Mark size={22} coralDot={false} label={null} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
});
