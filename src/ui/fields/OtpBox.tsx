import { View } from 'react-native';
import Animated, { css, steps } from 'react-native-reanimated';

import { CSS } from '../css-curves';
import { D, RM_FADE, useRm } from '../motion';
import { Txt } from '../Txt';

import { ErrorRing, FIELD_RADIUS } from './rings';

interface OtpBoxProps {
  digit?: string;
  /** The next digit goes here. */
  active: boolean;
  error: boolean;
  label: string;
  ground: string;
  edge: string;
  /** Colour of the caret and of the border around it. */
  ink: string;
  brick: string;
  shadow?: string;
}

/** One box of the code. */
export function OtpBox({ digit, active, error, label, ground, edge, ink, brick, shadow }: OtpBoxProps) {
  const rm = useRm();
  return (
    <View
      accessible
      accessibilityLabel={digit ? `${label}: ${digit}` : label}
      style={{
        width: 46,
        height: 58,
        flexShrink: 1,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: FIELD_RADIUS,
        borderWidth: 1,
        borderColor: active ? ink : edge,
        backgroundColor: ground,
        boxShadow: shadow,
      }}
    >
      <ErrorRing on={error} color={brick} />
      {digit && (
        <Animated.View key={digit} style={rm ? styles.fading : styles.popping}>
          <Txt size={22} lh={30} weight={700} align="center" style={styles.digit}>
            {digit}
          </Txt>
        </Animated.View>
      )}
      {!digit && active && <Animated.View style={[styles.caret, { backgroundColor: ink }]} />}
    </View>
  );
}

const fade = css.keyframes({ from: { opacity: 0.4 }, to: { opacity: 1 } });
const pop = css.keyframes({
  from: { opacity: 0.4, transform: [{ scale: 0.96 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
});
const blink = css.keyframes({ from: { opacity: 1 }, to: { opacity: 0.4 } });

const styles = css.create({
  // Digits stand high in their line.
  digit: { writingDirection: 'ltr', top: 1.5 },
  fading: { animationName: fade, animationDuration: RM_FADE, animationTimingFunction: CSS.move },
  popping: { animationName: pop, animationDuration: D.fast, animationTimingFunction: CSS.move },
  caret: {
    width: 1.5,
    height: 24,
    animationName: blink,
    animationDuration: 900,
    animationIterationCount: 'infinite',
    animationTimingFunction: steps(2, 'jump-none'),
  },
});
