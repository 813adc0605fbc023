import type { ReactNode } from 'react';
import { View } from 'react-native';

import { labelled } from '@/ui/labelled';
import { useTheme } from '@/ui/theme';

interface RingProps {
  size: number;
  stroke: number;
  label?: string;
  /** The dot in its middle. */
  children: ReactNode;
}

/** The ring of the verified badge, where it stands large or its dot moves. */
export function Ring({ size, stroke, label, children }: RingProps) {
  const { c } = useTheme();
  return (
    <View
      {...labelled('image', label)}
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: stroke,
        borderColor: c.fg2,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {children}
    </View>
  );
}
