import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { coverHardwareBack } from '@/platform/back-button';
import { onAppPhase } from '@/platform/lifecycle';
import { openAppSettings } from '@/platform/open';
import { coverOverlays } from '@/ui/overlay/cover';
import { DeniedScreen } from '@/ui/states/DeniedScreen';
import { PermissionSheet } from '@/ui/states/PermissionSheet';
import { useTheme } from '@/ui/theme';

import { getPermission, type PermissionKind } from './adapter';
import { usePermissionHost } from './ask';

/** Draws the one permission ask that is running. */
export function PermissionHost() {
  const { pending, open } = usePermissionHost();
  if (!pending) return null;
  const { kind, step, variant, resolve } = pending;
  if (step === 'denied') return <Denied kind={kind} resolve={resolve} />;
  return (
    <PermissionSheet
      kind={kind}
      variant={variant}
      open={open}
      onContinue={() => resolve('granted')}
      onNotNow={() => resolve('later')}
    />
  );
}

function Denied({
  kind,
  resolve,
}: {
  kind: PermissionKind;
  resolve: (answer: 'granted' | 'denied') => void;
}) {
  const { c } = useTheme();
  // The sheet that asked lies in a window of its own, above this.
  useLayoutEffect(coverOverlays, []);

  useEffect(() => {
    const stopBack = coverHardwareBack(() => resolve('denied'));
    // The member may have turned it on in the phone's settings.
    const stopPhase = onAppPhase((phase) => {
      if (phase !== 'active') return;
      void getPermission(kind).then(({ status }) => {
        if (status === 'granted') resolve('granted');
      });
    });
    return () => {
      stopBack();
      stopPhase();
    };
  }, [kind, resolve]);

  return (
    <View style={[styles.cover, { backgroundColor: c.canvas }]}>
      <DeniedScreen
        kind={kind}
        onOpenSettings={() => void openAppSettings().catch(() => {})}
        onContinue={() => resolve('denied')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ cover: { position: 'absolute', inset: 0, zIndex: 950 } });
