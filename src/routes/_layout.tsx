import { QueryClientProvider } from '@tanstack/react-query';
import JsStack from 'expo-router/js-stack';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { queryClient } from '@/core/query-client';
import { useI18n } from '@/i18n/use-i18n';
import { loadFonts } from '@/platform/fonts';
import { stackOptions } from '@/shell/stack-options';
import { I18nProvider } from '@/ui/I18nProvider';
import { useRm } from '@/ui/motion';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { ThemeProvider, useTheme } from '@/ui/theme';

loadFonts();

export default function Layout() {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <SafeAreaProvider>
        <QueryClientProvider client={queryClient}>
          <ThemeProvider>
            <I18nProvider>
              <Shell />
            </I18nProvider>
          </ThemeProvider>
        </QueryClientProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

function Shell() {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  return (
    <OverlayHost>
      <JsStack screenOptions={stackOptions(isRTL, useRm(), c.canvas)} />
    </OverlayHost>
  );
}
