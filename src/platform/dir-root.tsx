import type { ReactNode } from 'react';
import { I18nManager, View } from 'react-native';

// A Persian phone would else turn the whole app by itself and take every "left" for the start side.
I18nManager.allowRTL(false);

type Props = { dir: 'ltr' | 'rtl'; children: ReactNode };

/** Sets the direction of everything in it; turning it remounts nothing. */
export function DirRoot({ dir, children }: Props) {
  return <View style={{ flex: 1, direction: dir }}>{children}</View>;
}
