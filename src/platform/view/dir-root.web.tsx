import { useLayoutEffect, type ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

type Props = { lang: string; dir: 'ltr' | 'rtl'; children: ReactNode };

// "hidden" would still let the page scroll sideways while a screen slides in from the left.
const root = { flex: 1, overflow: 'clip' } as unknown as ViewStyle;

/** Sets the direction of everything in it, and the page's, as modal windows stand beside the root, with its language. */
export function DirRoot({ lang, dir, children }: Props) {
  useLayoutEffect(() => {
    Object.assign(document.documentElement, { lang, dir });
  }, [lang, dir]);
  const web = { dir };
  return (
    <View {...web} style={root}>
      {children}
    </View>
  );
}
