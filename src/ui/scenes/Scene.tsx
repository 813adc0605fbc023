import { useEffect, type ComponentProps, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import { useRm } from '../motion';

import { sample, type Ease, type Track } from './track';

export const SCENE_W = 220;
export const SCENE_H = 150;
/** How far a drawing may reach past every edge of the frame. */
const BLEED = 24;
const CANVAS_W = SCENE_W + 2 * BLEED;
const CANVAS_H = SCENE_H + 2 * BLEED;

/** Where a small scene stands in place of a full one, as in an empty state. */
const SMALL = 152 / SCENE_W;

interface SceneProps {
  testID: string;
  children: ReactNode;
}

/** The frame of an illustration: decoration, so the screen reader passes it by. */
export function Scene({ testID, children }: SceneProps) {
  return (
    <View testID={testID} aria-hidden style={styles.frame}>
      {children}
    </View>
  );
}

/** The same frame at 152 by 104 points. */
export function SmallScene({ testID, children }: SceneProps) {
  return (
    <View testID={testID} aria-hidden style={styles.small}>
      <View style={[styles.frame, styles.shrunk]}>{children}</View>
    </View>
  );
}

function Canvas({ children }: { children: ReactNode }) {
  return (
    <Svg width={CANVAS_W} height={CANVAS_H} viewBox={`${-BLEED} ${-BLEED} ${CANVAS_W} ${CANVAS_H}`}>
      {children}
    </Svg>
  );
}

export function Still({ children }: { children: ReactNode }) {
  return (
    <View style={styles.canvas}>
      <Canvas>{children}</Canvas>
    </View>
  );
}

interface Timing {
  /** One run, in ms. */
  duration: number;
  /** Before the first run only. */
  delay?: number;
  /** Number of runs. */
  iterations?: number;
}

/** Goes evenly from 0 to 1 once a run and stays at 1; under reduced motion it is there at once. */
export function useProgress({ duration, delay = 0, iterations = 1 }: Timing) {
  const rm = useRm();
  const progress = useSharedValue(rm ? 1 : 0);

  useEffect(() => {
    if (rm) {
      progress.set(1);
      return;
    }
    progress.set(0);
    const run = withTiming(1, { duration, easing: Easing.linear });
    progress.set(withDelay(delay, iterations > 1 ? withRepeat(run, iterations) : run));
    return () => cancelAnimation(progress);
  }, [rm, duration, delay, iterations, progress]);

  return progress;
}

export interface LayerSpec extends Timing {
  /** The curve between every two keyframes; a straight line when absent. */
  ease?: Ease;
  /** Reads the tracks backwards, their curves included. */
  reverse?: boolean;
  /** The point about which the layer turns and scales. */
  origin?: readonly [x: number, y: number];
  op?: Track;
  tx?: Track;
  ty?: Track;
  /** Degrees, clockwise. */
  rot?: Track;
  s?: Track;
  /** Scale along one axis, in place of `s`. */
  sx?: Track;
  sy?: Track;
}

interface LayerProps {
  spec: LayerSpec;
  /** What the layer itself draws. */
  children?: ReactNode;
  /** Layers and drawn paths that move along with this one, above its own drawing. */
  layers?: ReactNode;
}

export function Layer({ spec, children, layers }: LayerProps) {
  const progress = useProgress(spec);
  const { ease, reverse, op, tx, ty, rot, s, sx = s, sy = s } = spec;
  const [x, y] = spec.origin ?? [0, 0];
  // A view turns about its middle: go to the origin first and come back after.
  const dx = x - SCENE_W / 2;
  const dy = y - SCENE_H / 2;

  const moved = useAnimatedStyle(() => {
    const time = reverse ? 1 - progress.get() : progress.get();
    return {
      opacity: sample(op, time, 1, ease),
      transform: [
        { translateX: dx + sample(tx, time, 0, ease) },
        { translateY: dy + sample(ty, time, 0, ease) },
        { rotate: `${sample(rot, time, 0, ease)}deg` },
        { scaleX: sample(sx, time, 1, ease) },
        { scaleY: sample(sy, time, 1, ease) },
        { translateX: -dx },
        { translateY: -dy },
      ],
    };
  });

  return (
    <Animated.View style={[styles.canvas, moved]}>
      {children !== undefined && <Canvas>{children}</Canvas>}
      {layers !== undefined && <View style={styles.inner}>{layers}</View>}
    </Animated.View>
  );
}

const AnimatedPath = Animated.createAnimatedComponent(Path);

interface DrawPathProps extends Omit<
  ComponentProps<typeof Path>,
  'strokeDasharray' | 'strokeDashoffset' | 'opacity'
> {
  spec: Timing & { ease?: Ease; op?: Track };
  /** Offsets of the dash: `length` hides the path, 0 shows it whole. */
  dash: Track;
  /** At least the length of the path. */
  length: number;
}

/** A stroked path that draws itself on from its starting point. */
export function DrawPath({ spec, dash, length, ...path }: DrawPathProps) {
  const progress = useProgress(spec);
  const { ease, op } = spec;

  const drawn = useAnimatedProps(() => {
    const offset = sample(dash, progress.get(), 0, ease);
    return {
      strokeDashoffset: offset,
      // Round caps would leave a dot where nothing is drawn yet.
      opacity: offset >= length ? 0 : sample(op, progress.get(), 1, ease),
    };
  });

  return (
    <View style={styles.canvas}>
      <Canvas>
        <AnimatedPath fill="none" {...path} strokeDasharray={[length, length]} animatedProps={drawn} />
      </Canvas>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: SCENE_W, height: SCENE_H },
  small: { width: SCENE_W * SMALL, height: 104 },
  // It reaches past the small frame by the same on either side and shrinks about its middle.
  shrunk: {
    position: 'absolute',
    start: (SCENE_W * (SMALL - 1)) / 2,
    top: (SCENE_H * (SMALL - 1)) / 2,
    transform: [{ scale: SMALL }],
  },
  canvas: {
    position: 'absolute',
    left: -BLEED,
    top: -BLEED,
    width: CANVAS_W,
    height: CANVAS_H,
    pointerEvents: 'none',
  },
  inner: { position: 'absolute', left: BLEED, top: BLEED, width: SCENE_W, height: SCENE_H },
});
