import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Footer } from '../Footer';
import { useBottomGap } from '../Screen';
import { useTheme } from '../theme';

interface BottomActionBarProps {
  children: ReactNode;
  /** The tab bar below keeps clear of the window's edge itself. */
  overTabBar?: boolean;
}

export function BottomActionBar({ children, overTabBar = false }: BottomActionBarProps) {
  const { c } = useTheme();
  const gap = useBottomGap();
  return (
    <Footer
      style={[
        styles.bar,
        { backgroundColor: c.canvas, borderColor: c.divider, paddingBottom: overTabBar ? 14 : gap },
      ]}
    >
      {children}
    </Footer>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 10, paddingTop: 14, paddingHorizontal: 18, borderTopWidth: 1 },
});
