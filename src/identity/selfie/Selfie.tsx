import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { appPhase, onAppPhase } from '@/platform/lifecycle';
import { SelfieCamera, type SelfieCameraHandle } from '@/platform/media/selfie-camera';
import { usePermissionHost } from '@/shell/permissions/ask';
import { useInSight } from '@/shell/use-in-sight';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { TextLink } from '@/ui/links';
import { fadeIn, useRm } from '@/ui/motion';
import { Screen } from '@/ui/Screen';
import { useStage } from '@/ui/Stage';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { cameraGround, ThemeProvider, useTheme } from '@/ui/theme';

import { GuideRing, RING_SIZE } from './GuideRing';
import { HoldPill, Instructions, RetryCard } from './guidance';
import { useSelfie, type SelfieParams } from './use-selfie';

/** The live selfie: always dark, so that the face is the brightest thing on the screen. */
export function Selfie() {
  const { dark } = useTheme();
  return (
    <ThemeProvider force="dark">
      <SelfieScreen ownLight={!dark} />
    </ThemeProvider>
  );
}

function SelfieScreen({ ownLight }: { ownLight: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const focused = useIsFocused();
  const inSight = useFaceInSight();
  const camera = useRef<SelfieCameraHandle>(null);
  const { attempt, permitted, sending, putOff, read, restart } = useSelfie(
    camera,
    useLocalSearchParams<SelfieParams>(),
  );
  const [unavailable, setUnavailable] = useState(false);
  const [cameraRun, setCameraRun] = useState(0);

  const { mode } = attempt;
  const retry = attempt.phase === 'retry';
  const trying = !retry && !unavailable;
  useStage(trying && mode);

  function tryAgain() {
    if (unavailable) setCameraRun(cameraRun + 1);
    setUnavailable(false);
    restart(mode);
  }

  const footer = trying ? (
    <TextLink
      kind="underlined"
      label={t(mode === 'turn' ? 'j2.selfie.toBlink' : 'j2.selfie.toTurn')}
      onPress={() => restart(mode === 'turn' ? 'blink' : 'turn')}
      disabled={sending}
      testID="selfie-switch"
      style={styles.modeSwitch}
    />
  ) : (
    <View style={styles.actions}>
      <Button label={t('j2.selfie.tryAgain')} onPress={tryAgain} testID="selfie-try-again" />
      {unavailable && <TextLink label={t('j2.selfie.webLater')} onPress={putOff} testID="selfie-later" />}
    </View>
  );

  return (
    <Screen scroll gap={0} background={ownLight ? c.raised : cameraGround} footer={footer} testID="selfie">
      {inSight && <StatusBar style="light" />}
      <PushedHeader title={t('j2.selfie.title')} mark={mode === 'blink' || retry} coralDot={trying} />
      <View style={styles.stage}>
        <Animated.View entering={fadeIn(rm)} style={[styles.preview, { backgroundColor: c.fill }]}>
          {permitted && (
            <SelfieCamera
              key={cameraRun}
              ref={camera}
              active={inSight}
              onSample={(sample) => {
                // A camera that reported an error and runs all the same is good enough.
                setUnavailable(false);
                read(sample);
              }}
              onUnavailable={() => setUnavailable(true)}
              style={StyleSheet.absoluteFill}
            />
          )}
        </Animated.View>
        <GuideRing
          progress={attempt.progress}
          dot={mode === 'turn' && trying ? (sending ? 'still' : 'loop') : 'none'}
        />
        {mode === 'blink' && trying && !sending && <HoldPill attempt={attempt} />}
      </View>
      {trying && !sending && <Instructions mode={mode} />}
      {!trying && <RetryCard cause={unavailable ? 'camera' : 'face'} />}
      <LoadingOverlay visible={sending && focused} />
    </Screen>
  );
}

/** Nothing lies over the camera's picture: no lock, no page about its permission, no other app. */
function useFaceInSight(): boolean {
  const inSight = useInSight();
  const denied = usePermissionHost(({ pending }) => pending?.step === 'denied');
  const away = useSyncExternalStore(onAppPhase, appPhase) === 'background';
  return inSight && !denied && !away;
}

const styles = StyleSheet.create({
  stage: { alignSelf: 'center', width: RING_SIZE, height: RING_SIZE, marginTop: 32 },
  preview: {
    position: 'absolute',
    top: 20,
    start: 20,
    width: 240,
    height: 240,
    borderRadius: 120,
    overflow: 'hidden',
  },
  modeSwitch: { minHeight: 44, marginBottom: 8 },
  actions: { gap: 4, marginHorizontal: 2, marginBottom: 4 },
});
