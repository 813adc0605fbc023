import { useEffect, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { dismissKeyboard } from '@/platform/view/keyboard';
import { OutOfReach } from '@/ui/OutOfReach';
import { useCovered, useScreensShut } from '@/ui/overlay/cover';

/** Keeps screen readers and keyboards away from the screens while a gate, a lock or a modal portal lies over them. */
export function Reachable({ children }: { children: ReactNode }) {
  const covered = useCovered();
  useEffect(() => {
    // A phone's keyboard would go on writing into the field beneath.
    if (covered) dismissKeyboard();
  }, [covered]);
  return (
    <OutOfReach when={useScreensShut()} style={styles.screens}>
      {children}
    </OutOfReach>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
