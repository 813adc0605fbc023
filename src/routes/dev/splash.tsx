import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { auth, completeSignIn } from '@/core/auth';
import { usePrefs } from '@/core/prefs';
import { useSession } from '@/core/session';
import { BiometricButton, type BiometricState } from '@/shell/BiometricButton';
import { markLanded, useBootState } from '@/shell/boot-state';
import { land } from '@/shell/navigate';
import { Splash } from '@/shell/splash/Splash';
import { Sheet } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/toast';
import { Txt } from '@/ui/Txt';

Object.assign(globalThis, { router, session: useSession, bootState: useBootState, auth, completeSignIn });

export default function DevSplash() {
  const { view, ready, wait } = useLocalSearchParams<{ view?: string; ready?: string; wait?: string }>();
  const [gone, setGone] = useState(wait === '1');
  const [sheet, setSheet] = useState(false);
  const toast = useToast();
  const [state, setState] = useState<BiometricState>('rest');
  Object.assign(globalThis, {
    removeSplash: () => setGone(true),
    showSplash: () => setGone(false),
    bio: setState,
    boot: useBootState,
    land,
    lockable: () => {
      usePrefs.setState({ quickSignIn: true, quickSignInRelock: true });
      markLanded('/home');
    },
    sheet: setSheet,
    toast: () => toast.show({ message: "A toast", text: "A toast", kind: "info" } as never),
  });
  if (view === 'lock')
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 }}>
        <Txt>SECRET PAGE</Txt>
        <Sheet open={sheet} onClose={() => setSheet(false)}>
          <Txt>SECRET SHEET</Txt>
        </Sheet>
      </View>
    );
  if (view === 'bio')
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 }}>
        <BiometricButton kind="fingerprint" state={state} label="x" onPress={() => setState('prompt')} />
        <BiometricButton kind="face" state={state} label="x" onPress={() => setState('prompt')} />
      </View>
    );
  if (gone) return null;
  return <Splash ready={ready === '1'} onDone={() => console.warn('SPLASH DONE', performance.now())} />;
}
