import type { ReactNode } from 'react';
import { View } from 'react-native';

/** Chips of which one can be chosen. */
export function ChoiceGroup({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}
    >
      {children}
    </View>
  );
}
