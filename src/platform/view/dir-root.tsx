import type { ReactNode } from 'react';
import { View } from 'react-native';

type Props = { lang: string; dir: 'ltr' | 'rtl'; children: ReactNode };

/** Sets the direction of everything in it; turning it remounts nothing. */
export function DirRoot({ dir, children }: Props) {
  return <View style={{ flex: 1, direction: dir }}>{children}</View>;
}
