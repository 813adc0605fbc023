import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { Dimensions, Modal, Platform, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useOverlayTapCapture } from '@/core/telemetry/tap-analytics';
import { D, E } from '@/ui/motion';

import { endResumeSplash, useResumeSplash } from './resume';
import { Splash } from './splash/Splash';

/** Replays the splash over the open screen after a long absence, but never over a call. */
export function ResumeSplash() {
  const showing = useResumeSplash((s) => s.showing);
  const onCall = usePathname().startsWith('/call/');

  useEffect(() => {
    if (showing && onCall) endResumeSplash();
  }, [showing, onCall]);

  return showing && !onCall ? <SplashWindow /> : null;
}

function SplashWindow() {
  const taps = useOverlayTapCapture('overlay', 'resume-splash');
  const shown = useSharedValue(1);
  const fade = useAnimatedStyle(() => ({ opacity: shown.get() }));

  const leave = () =>
    shown.set(
      withTiming(0, { duration: D.base, easing: E.leave }, (finished) => {
        if (finished) scheduleOnRN(endResumeSplash);
      }),
    );

  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={ignoreBack}
    >
      <Animated.View testID="resume-splash" {...taps} style={[styles.window, wholeScreen(), fade]}>
        <Splash ready onDone={leave} />
      </Animated.View>
    </Modal>
  );
}

const ignoreBack = () => {};

/** The phone may lay out the window without the space of its bars; the browser's screen is larger than the page. */
function wholeScreen() {
  if (Platform.OS === 'web') return null;
  const { width, height } = Dimensions.get('screen');
  return { minWidth: width, minHeight: height };
}

const styles = StyleSheet.create({ window: { flex: 1 } });
