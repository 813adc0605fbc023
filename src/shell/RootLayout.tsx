import '@/platform/view/warning-overlay';
// The browser's back keys are heard from the start, also before any screen has a handler for them.
import '@/platform/back-button';

import { usePathname } from 'expo-router';
import JsStack from 'expo-router/js-stack';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { create } from 'zustand';

import { useMemberNaming } from '@/core/me';
import { initAnalytics } from '@/core/telemetry/analytics';
import { installCrashReporter } from '@/core/telemetry/crash-reporter';
import { onMemberForgotten, onMemberLeft } from '@/core/member';
import { initOffline } from '@/core/chat/outbox';
import { useRealtimeConnection } from '@/core/realtime';
import { restoreSession } from '@/core/session';
import { setReplaceScreen, setShowRestricted } from '@/core/system';
import { useTapContext } from '@/core/telemetry/tap-analytics';
import { useI18n } from '@/i18n/use-i18n';
import { forgetAnnouncements } from '@/platform/screen-reader';
import { loadFonts } from '@/platform/view/fonts';
import { setFrameClock } from '@/platform/view/frame-clock';
import { clearPictures } from '@/platform/media/picture-cache';
import { dropAllFiles } from '@/platform/storage/files';
import { hideLaunchSplash, holdLaunchSplash } from '@/platform/view/splash';
import { playTextSize } from '@/platform/view/text-size';
import { loadSounds } from '@/ui/feedback';
import { useRm } from '@/ui/motion';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { OfflineBanner } from '@/ui/states/OfflineBanner';
import { useOfflineBanner } from '@/ui/states/use-offline-banner';
import { useTheme } from '@/ui/theme';
import { restForScreen, TouchRest } from '@/ui/touch-rest';

import { isRestricted, useBootState } from './boot-state';
import { SystemGate } from './gates/SystemGate';
import { isInside } from './links';
import { useLocaleSync } from './locale-sync';
import { land, noteSweep } from './navigate';
import { usePendingLinks } from './pending-links';
import { PermissionHost } from './permissions/PermissionHost';
import { Providers } from './Providers';
import { pushOnce } from './push-once';
import { Reachable } from './Reachable';
import { RelockGate } from './RelockGate';
import { installResumeWatch } from './resume';
import { showRestricted, useRestrictedHold } from './restricted';
import { ResumeSplash } from './ResumeSplash';
import { INLINE_OFFLINE_BANNER, routeSpec } from './route-table';
import { stackOptions } from './stack-options';
import { useStrayStart } from './stray-start';

installCrashReporter();
holdLaunchSplash();
setFrameClock();
playTextSize();
installResumeWatch();
loadFonts();
setReplaceScreen(land);
setShowRestricted(showRestricted);
onMemberForgotten(() => void Promise.allSettled([clearPictures(), dropAllFiles()]));
onMemberLeft(forgetAnnouncements);

const useShown = create<{ tree: object | null }>(() => ({ tree: null }));

/** For a larger text size Android starts the app's screens anew, perhaps before it has taken the old ones away. */
function useOnlyTree(): boolean {
  const [me] = useState(() => ({}));
  const free = useShown(({ tree }) => tree === null || tree === me);
  useLayoutEffect(() => {
    if (!free) return;
    useShown.setState({ tree: me });
    return () => {
      noteSweep();
      useShown.setState({ tree: null });
    };
  }, [free, me]);
  return free;
}

export function RootLayout(props: { services: ReactNode }) {
  return useOnlyTree() && <App {...props} />;
}

function App({ services }: { services: ReactNode }) {
  useEffect(() => {
    loadSounds();
    void restoreSession();
    const stopOffline = initOffline();
    const stopAnalytics = initAnalytics();
    return () => {
      stopOffline();
      stopAnalytics();
    };
  }, []);

  return (
    <Providers>
      <Shell services={services} />
    </Providers>
  );
}

function Shell({ services }: { services: ReactNode }) {
  const { dark, c } = useTheme();
  const { isRTL } = useI18n();
  const rm = useRm();
  usePendingLinks();

  useEffect(() => {
    const frame = requestAnimationFrame(hideLaunchSplash);
    return () => cancelAnimationFrame(frame);
  }, []);

  return (
    <OverlayHost>
      <StatusBar style={dark ? 'light' : 'dark'} />
      <Reachable>
        <JsStack
          screenOptions={stackOptions(isRTL, rm, c.canvas)}
          screenListeners={{ transitionStart: restForScreen }}
          UNSTABLE_router={pushOnce}
        />
        <TouchRest />
        <ShellOfflineBanner />
      </Reachable>
      <AppServices />
      {services}
      <PermissionHost />
      <SystemGate />
      <RelockGate />
      <ResumeSplash />
    </OverlayHost>
  );
}

function AppServices() {
  const { dark } = useTheme();
  useTapContext(dark);
  useRealtimeConnection();
  useStrayStart();
  useRestrictedHold();
  const restricted = useBootState(isRestricted);
  useMemberNaming(isInside(usePathname()) && !restricted);
  useLocaleSync();
  return null;
}

const HEADER = 44;
const GAP = 6;

function ShellOfflineBanner() {
  const visible = useOfflineBanner();
  const pathname = usePathname();
  const { top } = useSafeAreaInsets();
  const spec = routeSpec(pathname);
  if (!visible || pathname === '/' || (spec && INLINE_OFFLINE_BANNER.includes(spec.path))) return null;
  const header = spec?.kind === 'pushed' ? HEADER : 0;
  return (
    <View style={[styles.banner, { top: top + header + GAP }]}>
      <OfflineBanner visible fromTop />
    </View>
  );
}

const styles = StyleSheet.create({
  // It has nothing to press, and on some screens the way back lies under it.
  banner: { position: 'absolute', start: 10, end: 10, pointerEvents: 'none' },
});
