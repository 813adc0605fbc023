import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/ui/theme';

/** A raised circle for the picture at the head of a page. */
export function Disc({
  size,
  edge = true,
  children,
}: {
  size: number;
  edge?: boolean;
  children?: ReactNode;
}) {
  const { c } = useTheme();
  return (
    <View
      aria-hidden
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 1,
        borderColor: edge ? c.edge : 'transparent',
        backgroundColor: c.raised,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {children}
    </View>
  );
}
