import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Lockup } from '@/ui/brand';
import { D } from '@/ui/motion';
import { coverOverlays } from '@/ui/overlay/cover';
import { useTheme } from '@/ui/theme';

import { promptBiometric } from './biometric';
import { setLocked } from './boot-state';
import { land } from './navigate';
import { useResumeSplash, watchRelock } from './resume';

/** The old screen and its sheets stand until the stack has moved. */
const LEAVING_MS = D.slow;

/** Hides the app after a long absence until the member has proved who they are. */
export function RelockGate() {
  const { c } = useTheme();
  const { t } = useI18n();
  const splashing = useResumeSplash((s) => s.showing);
  const [covered, setCovered] = useState(false);

  useEffect(
    () =>
      watchRelock(() => {
        setLocked(true);
        setCovered(true);
      }),
    [],
  );

  useLayoutEffect(() => (covered ? coverOverlays() : undefined), [covered]);

  const ask = useEffectEvent(() =>
    promptBiometric({
      prompt: t('j1.bio.prompt'),
      subtitle: t('j1.bio.subtitle'),
      cancel: t('common.cancel'),
    }),
  );
  useEffect(() => {
    if (!covered || splashing) return;
    let current = true;
    let timer: ReturnType<typeof setTimeout>;
    void ask().then((outcome) => {
      if (!current) return;
      if (outcome === 'success') {
        setLocked(false);
        setCovered(false);
      } else {
        // Still locked: only the sign-in screen lets the member in.
        land('/login');
        timer = setTimeout(() => setCovered(false), LEAVING_MS);
      }
    });
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [covered, splashing]);

  if (!covered) return null;
  return (
    <View testID="j7-relock" style={[styles.cover, { backgroundColor: c.canvas }]}>
      <Lockup size={32} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
