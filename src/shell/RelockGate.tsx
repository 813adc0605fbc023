import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { quickSignInOn } from '@/core/quick-sign-in';
import { restoreSession, useSession, useSignedIn } from '@/core/session';
import { useI18n } from '@/i18n/use-i18n';
import { coverHardwareBack } from '@/platform/back-button';
import { Lockup } from '@/ui/brand';
import { D } from '@/ui/motion';
import { useBanner } from '@/ui/overlay/banner';
import { coverOverlays } from '@/ui/overlay/cover';
import { useToast } from '@/ui/overlay/use-toast';
import { useTheme } from '@/ui/theme';

import { promptSignIn } from './biometric';
import { isLocked, markLanded, QUICK_SIGN_IN, useBootState } from './boot-state';
import { isInside } from './links';
import { land } from './navigate';
import { useResumeSplash, watchRelock } from './resume';

/** The old screen and its sheets stand until the stack has moved. */
const LEAVING_MS = D.slow;

/** Hides the app after a long absence until the member has proved who they are. */
export function RelockGate() {
  const { c } = useTheme();
  const { t } = useI18n();
  const banner = useBanner();
  const toast = useToast();
  const splashing = useResumeSplash((s) => s.showing);
  const pathname = usePathname();
  /** Where the member had landed before the cover came up. */
  const [covered, setCovered] = useState<{ landed: string | null } | null>(() =>
    // A browser opens the page's address without the boot, which would have asked.
    quickSignInOn() && isInside(pathname) ? { landed: pathname } : null,
  );
  useFrontDoor(covered === null);

  useEffect(
    () =>
      watchRelock(() => {
        setCovered({ landed: useBootState.getState().landed });
        // At once: the push whose tap has brought the app back is looked at next.
        markLanded(QUICK_SIGN_IN);
      }),
    [],
  );

  useLayoutEffect(() => {
    if (!covered) return;
    markLanded(QUICK_SIGN_IN);
    const uncover = coverOverlays();
    const endBack = coverHardwareBack(() => {});
    return () => {
      uncover();
      endBack();
    };
  }, [covered]);

  const ask = useEffectEvent(async () => {
    await restoreSession();
    if (useSession.getState().status !== 'signedIn') return 'success';
    return promptSignIn(t);
  });
  const turnAway = useEffectEvent(() => {
    banner.hide();
    toast.clear();
    // Still locked: only the sign-in screen lets the member in.
    land('/login');
  });
  useEffect(() => {
    if (!covered || splashing) return;
    let current = true;
    let timer: ReturnType<typeof setTimeout>;
    void ask().then((outcome) => {
      if (!current) return;
      if (outcome === 'success') {
        markLanded(covered.landed);
        setCovered(null);
      } else {
        turnAway();
        timer = setTimeout(() => setCovered(null), LEAVING_MS);
      }
    });
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [covered, splashing]);

  if (!covered) return null;
  return (
    <View
      testID="j7-relock"
      accessibilityViewIsModal
      aria-modal
      style={[styles.cover, { backgroundColor: c.canvas }]}
    >
      <Lockup size={32} />
    </View>
  );
}

/** The sign-in leads on to the help centre, and that to the app: a locked member is brought back. */
function useFrontDoor(watching: boolean): void {
  const pathname = usePathname();
  const locked = useBootState(isLocked);
  const signedIn = useSignedIn();
  const astray = watching && locked && signedIn && isInside(pathname);
  useEffect(() => {
    if (astray) land('/login');
  }, [astray]);
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
