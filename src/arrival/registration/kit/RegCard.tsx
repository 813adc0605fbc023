import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/ui/theme';

export function RegCard({ children, gap = 10 }: { children: ReactNode; gap?: number }) {
  const { c } = useTheme();
  return (
    <View
      style={{
        gap,
        padding: 16,
        borderWidth: 1,
        borderRadius: 18,
        borderColor: c.edge,
        backgroundColor: c.raised,
      }}
    >
      {children}
    </View>
  );
}
