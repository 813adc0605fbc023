import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { BiometricButton, type BiometricState } from '@/shell/BiometricButton';
import { Splash } from '@/shell/splash/Splash';

export default function DevSplash() {
  const { view, ready, wait } = useLocalSearchParams<{ view?: string; ready?: string; wait?: string }>();
  const [gone, setGone] = useState(wait === '1');
  const [state, setState] = useState<BiometricState>('rest');
  Object.assign(globalThis, { removeSplash: () => setGone(true), showSplash: () => setGone(false), bio: setState });
  if (gone) return null;
  if (view === 'bio')
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 }}>
        <BiometricButton kind="fingerprint" state={state} label="x" onPress={() => setState('prompt')} />
        <BiometricButton kind="face" state={state} label="x" onPress={() => setState('prompt')} />
      </View>
    );
  return <Splash ready={ready === '1'} onDone={() => console.warn('SPLASH DONE', performance.now())} />;
}
