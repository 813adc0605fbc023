import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedProps, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import Svg, { Circle, Ellipse, Path } from 'react-native-svg';

import { MARK_ARC, MARK_ARC_LENGTH } from '@/ui/brand';
import { E } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

import { kf, TURN, WINK } from './keyframes';

const AnimatedPath = Animated.createAnimatedComponent(Path);
const AnimatedEllipse = Animated.createAnimatedComponent(Ellipse);
const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const SIZE = 130;
const VIEW_BOX = '-4 -10 112 112';
/** Points per unit of the drawing. */
const K = SIZE / 112;

const turnEase = E.turn.factory();
const dotEase = E.dot.factory();
const easeOut = E.cssEaseOut.factory();
const easeInOut = E.cssEaseInOut.factory();

/** A point of the drawing, seen from the middle of the mark. */
const pivot = (x: number, y: number) => ({ x: (x - 52) * K, y: (y - 46) * K });

const HEAD_ORIGIN = pivot(48, 48);
const BROW_ORIGIN = pivot(52, 0.1);
const ARC_ORIGIN = pivot(32, 32);
const RAY_ORIGIN = pivot(52, 20);

/** Turned and scaled about its pivot, then moved; x and y in units of the drawing. */
function place(at: { x: number; y: number }, x: number, y: number, rotate: number, scale: number) {
  'worklet';
  return [
    { translateX: at.x + x * K },
    { translateY: at.y + y * K },
    { rotate: `${rotate}deg` },
    { scale },
    { translateX: -at.x },
    { translateY: -at.y },
  ] satisfies ViewStyle['transform'];
}

const BROW_PATH = 'M41 2 Q52 -5 63 1';
const BROW_LEN = curveLength([41, 2], [52, -5], [63, 1]);

type Point = readonly [x: number, y: number];

function curveLength(from: Point, control: Point, to: Point): number {
  const steps = 48;
  const at = (t: number, axis: 0 | 1) =>
    (1 - t) ** 2 * from[axis] + 2 * t * (1 - t) * control[axis] + t ** 2 * to[axis];
  let length = 0;
  for (let i = 1; i <= steps; i++) {
    const [a, b] = [(i - 1) / steps, i / steps];
    length += Math.hypot(at(b, 0) - at(a, 0), at(b, 1) - at(a, 1));
  }
  return length;
}

export interface MarkValues {
  /** Progress of the turn and of the wink, 0 to 1. */
  turn: SharedValue<number>;
  wink: SharedValue<number>;
  /** How far the tilt makes the face look up, 0 to 1. */
  pose: SharedValue<number>;
  /** The tilt, -1 to 1. */
  tx: SharedValue<number>;
  ty: SharedValue<number>;
  /** Height of a hop in points; negative is up. */
  lift: SharedValue<number>;
}

/** The face of the splash: an eye and a smile that turn in, look up and wink. */
export function SplashMark({ turn, wink, pose, tx, ty, lift }: MarkValues) {
  const { c } = useTheme();

  const head = useAnimatedStyle(() => ({
    transform: place(HEAD_ORIGIN, 0, 0, kf(wink.get(), WINK.head, easeInOut), 1),
  }));

  const brow = useAnimatedStyle(() => {
    const w = wink.get();
    const y = kf(w, WINK.browY, turnEase) - 3 * ty.get();
    return { transform: place(BROW_ORIGIN, -3 * tx.get(), y, kf(w, WINK.browRotate, turnEase), 1) };
  });
  const browStroke = useAnimatedProps(() => {
    const drawn = kf(wink.get(), WINK.browDraw, turnEase);
    const hidden = drawn >= 0 ? drawn : 2 + drawn;
    return { strokeDashoffset: (1 - pose.get()) * BROW_LEN * hidden };
  });

  const arc = useAnimatedStyle(() => {
    const w = wink.get();
    const g = pose.get();
    const x = kf(w, WINK.smileX, turnEase) + 8 * g - 3 * tx.get();
    const y = kf(w, WINK.smileY, turnEase) - 2 * g - 3 * ty.get();
    const rotate = kf(w, WINK.smileRotate, turnEase) + 18 * g;
    const scale = kf(w, WINK.smileScale, turnEase) - 0.16 * g;
    return { transform: place(ARC_ORIGIN, x, y, rotate, scale) };
  });
  const arcStroke = useAnimatedProps(() => ({
    strokeDashoffset: MARK_ARC_LENGTH * (1 - kf(turn.get(), TURN.arcDraw, turnEase)),
  }));

  const rays = useAnimatedStyle(() => {
    const w = wink.get();
    return {
      opacity: kf(w, WINK.rayOpacity, easeOut),
      transform: place(RAY_ORIGIN, 0, 0, 0, kf(w, WINK.rayScale, easeOut)),
    };
  });

  const eyeLayer = useAnimatedStyle(() => {
    const w = wink.get();
    const g = pose.get();
    const x = kf(w, WINK.moveX, turnEase) + 22 * g + 6 * tx.get();
    const y = kf(w, WINK.moveY, turnEase) - 10 * g + 6 * ty.get();
    return { transform: [{ translateX: x * K }, { translateY: y * K + lift.get() }] };
  });
  const eye = useAnimatedProps(() => {
    const w = wink.get();
    const radius = 17 * kf(turn.get(), TURN.dotScale, dotEase) * (1 - 0.2 * pose.get());
    return {
      rx: radius * kf(w, WINK.eyeX, turnEase),
      ry: radius * kf(w, WINK.eyeY, turnEase),
      opacity: kf(w, WINK.eyeOpacity, turnEase),
    };
  });
  const catchLight = useAnimatedProps(() => ({
    cx: 25.5 + 2 * tx.get(),
    cy: 25.5 + 2 * ty.get(),
    opacity: Math.max(kf(wink.get(), WINK.catchLight), pose.get()),
  }));
  const lash = useAnimatedProps(() => ({ opacity: kf(wink.get(), WINK.lash) }));

  return (
    <Animated.View aria-hidden importantForAccessibility="no-hide-descendants" style={[styles.mark, head]}>
      <Animated.View style={[styles.layer, brow]}>
        <Svg width={SIZE} height={SIZE} viewBox={VIEW_BOX}>
          <AnimatedPath
            d={BROW_PATH}
            {...line}
            stroke={c.fg}
            strokeWidth={6}
            strokeDasharray={[BROW_LEN, BROW_LEN]}
            animatedProps={browStroke}
          />
        </Svg>
      </Animated.View>
      <Animated.View style={[styles.layer, arc]}>
        <Svg width={SIZE} height={SIZE} viewBox={VIEW_BOX}>
          <AnimatedPath
            d={MARK_ARC}
            {...line}
            stroke={c.fg}
            strokeWidth={17}
            strokeDasharray={[MARK_ARC_LENGTH, MARK_ARC_LENGTH]}
            animatedProps={arcStroke}
          />
        </Svg>
      </Animated.View>
      <Animated.View style={[styles.layer, rays]}>
        <Svg width={SIZE} height={SIZE} viewBox={VIEW_BOX}>
          <Path
            d="M68.4 8.5 L74.1 4.5 M71.9 18.3 L78.9 17.6 M71.3 25.2 L78.1 27"
            {...line}
            stroke={c.fg}
            strokeWidth={3.5}
          />
        </Svg>
      </Animated.View>
      <Animated.View style={[styles.layer, eyeLayer]}>
        <Svg width={SIZE} height={SIZE} viewBox={VIEW_BOX}>
          <AnimatedEllipse cx={30} cy={30} fill={c.accent} animatedProps={eye} />
          <AnimatedCircle r={3.2} fill={c.fg} animatedProps={catchLight} />
          <AnimatedPath
            d="M19 29 Q30 37 41 29"
            {...line}
            stroke={c.accent}
            strokeWidth={5.5}
            animatedProps={lash}
          />
        </Svg>
      </Animated.View>
    </Animated.View>
  );
}

const line = { fill: 'none', strokeLinecap: 'round' } as const;

const styles = StyleSheet.create({
  mark: { width: SIZE, height: SIZE },
  layer: { ...StyleSheet.absoluteFill },
});
