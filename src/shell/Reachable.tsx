import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { OutOfReach } from '@/ui/OutOfReach';
import { useCovered } from '@/ui/overlay/cover';

/** Keeps screen readers and keyboards away from the screens while a gate or lock lies over them. */
export function Reachable({ children }: { children: ReactNode }) {
  return (
    <OutOfReach when={useCovered()} style={styles.screens}>
      {children}
    </OutOfReach>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
