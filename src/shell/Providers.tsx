import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { ReducedMotionConfig, ReduceMotion } from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { markInput } from '@/core/presence';
import { queryClient } from '@/core/query-client';
import { tapTouchCapture } from '@/core/telemetry/tap-analytics';
import { KeyboardRoot } from '@/platform/view/keyboard';
import { I18nProvider } from '@/ui/I18nProvider';
import { MotionProvider } from '@/ui/MotionProvider';
import { ThemeProvider } from '@/ui/theme';

/** Sees every touch and never claims it: the app's only source of the member's input. */
const presenceTouchCapture = {
  onStartShouldSetResponderCapture: (event: { nativeEvent: { pageX: number; pageY: number } }) => {
    markInput(event.nativeEvent.pageX, event.nativeEvent.pageY);
    return false;
  },
};

export function Providers({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={styles.root} {...presenceTouchCapture} {...tapTouchCapture}>
      <SafeAreaProvider>
        <KeyboardRoot>
          <QueryClientProvider client={queryClient}>
            <ThemeProvider>
              <I18nProvider>
                {/* The app's own rule (useRm) is the only switch of reduced motion. */}
                <ReducedMotionConfig mode={ReduceMotion.Never} />
                <MotionProvider>{children}</MotionProvider>
              </I18nProvider>
            </ThemeProvider>
          </QueryClientProvider>
        </KeyboardRoot>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
