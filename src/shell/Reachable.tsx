import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

import { useCovered } from '@/ui/overlay/cover';

/** Keeps screen readers and keyboards away from the screens while a gate or lock lies over them. */
export function Reachable({ children }: { children: ReactNode }) {
  const covered = useCovered();
  const view = useRef<View>(null);

  useLayoutEffect(() => {
    if (Platform.OS === 'web') (view.current as unknown as HTMLElement).inert = covered;
  }, [covered]);

  return (
    <View
      ref={view}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
      style={styles.screens}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
