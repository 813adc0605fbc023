import { useLayoutEffect, type ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

type Props = { dir: 'ltr' | 'rtl'; children: ReactNode };

// "hidden" would still let the page scroll sideways while a screen slides in from the left.
const root = { flex: 1, overflow: 'clip' } as unknown as ViewStyle;

/** Sets the direction of everything in it, and of the page: modal windows stand beside the root. */
export function DirRoot({ dir, children }: Props) {
  useLayoutEffect(() => {
    document.documentElement.dir = dir;
  }, [dir]);
  const web = { dir };
  return (
    <View {...web} style={root}>
      {children}
    </View>
  );
}
