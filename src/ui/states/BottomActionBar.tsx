import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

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
    <View
      style={[
        styles.bar,
        { backgroundColor: c.canvas, borderColor: c.divider, paddingBottom: overTabBar ? 14 : gap },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 10, paddingTop: 14, paddingHorizontal: 18, borderTopWidth: 1 },
});
