import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

import { E, useRm } from '@/ui/motion';
import { StoryGround } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';

import { kf, TURN } from './keyframes';
import { playSplash, type SplashPlay, type SplashValues } from './play';
import { SplashMark } from './SplashMark';

const WORD = 'کوئرل';
const wordEase = E.turn.factory();

interface SplashProps {
  /** The caller could leave now; if not at the end, the mark plays with the phone. */
  ready: boolean;
  /** Called once, when the splash has played; it stays until the caller takes it away. */
  onDone: () => void;
}

export function Splash({ ready, onDone }: SplashProps) {
  const rm = useRm();
  const values: SplashValues = {
    shown: useSharedValue(rm ? 0 : 1),
    turn: useSharedValue(rm ? 1 : 0),
    wink: useSharedValue(1),
    pose: useSharedValue(0),
    tx: useSharedValue(0),
    ty: useSharedValue(0),
    lift: useSharedValue(0),
  };
  // What counts is how things stood when the splash came up.
  const [first] = useState({ values, reducedMotion: rm, onDone });
  const [playful, setPlayful] = useState(false);
  const play = useRef<SplashPlay>(null);
  const onStill = useEffectEvent(() => {
    if (!ready) setPlayful(true);
  });

  useEffect(() => {
    const { values: own, reducedMotion, onDone: done } = first;
    const running = playSplash(own, { reducedMotion, onDone: done, onStill: () => onStill() });
    play.current = running;
    return () => running.stop();
  }, [first]);

  useEffect(() => {
    if (playful && !rm) return play.current?.followPhone();
  }, [playful, rm]);

  const { shown, turn, ...mark } = first.values;
  const whole = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const word = useAnimatedStyle(() => {
    const opacity = kf(turn.get(), TURN.word, wordEase);
    return { opacity, transform: [{ translateY: 8 * (1 - opacity) }] };
  });

  return (
    <Animated.View
      testID="splash"
      accessible
      accessibilityRole="image"
      accessibilityLabel={WORD}
      style={[StyleSheet.absoluteFill, whole]}
    >
      <StoryGround>
        <View style={styles.centre}>
          <SplashMark turn={turn} {...mark} />
          <Animated.View style={word}>
            <Txt size={34} weight={700} lh={53} align="center" style={styles.word}>
              {WORD}
            </Txt>
          </Animated.View>
        </View>
      </StoryGround>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18 },
  word: { writingDirection: 'rtl' },
});
