import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { CountRise } from '@/ui/accents/CountRise';
import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { LeftToRight } from '@/ui/LeftToRight';
import { E, useRm } from '@/ui/motion';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Gift } from './Gift';
import {
  arc,
  BOX,
  degreesFor,
  GIFT_AT,
  lengthTo,
  pointAt,
  stationAt,
  TRACK_END,
  type Point,
} from './journey';

const AnimatedPath = Animated.createAnimatedComponent(Path);
const DRAWN_IN = 900;
const STATION = 10;
const HEAD = 20;

export interface JourneyProps {
  balance: number;
  stationSize: number;
  stations: number;
  /** The goal at the end of the way. */
  cost: number;
  caption: string;
}

/** The way to the goal, with its stations and a gift at the end. */
export function Journey({ balance, stationSize, stations, cost, caption }: JourneyProps) {
  const { c } = useTheme();
  const { num } = useI18n();
  const rm = useRm();
  const end = degreesFor(balance, cost);
  const length = lengthTo(end);
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={num(balance)} style={styles.box}>
      <LeftToRight style={StyleSheet.absoluteFill}>
        <Svg width={BOX.width} height={BOX.height}>
          <Path
            d={arc(TRACK_END)}
            fill="none"
            stroke={c.fg}
            strokeOpacity={0.18}
            strokeWidth={6}
            strokeLinecap="round"
          />
          {length > 0 && (
            <ArcDraw d={arc(end)} length={length} duration={DRAWN_IN} stroke={c.fg} strokeWidth={6} />
          )}
          {length > 0 && !rm && <Glint d={arc(end)} length={length} color={c.canvas} />}
        </Svg>
        {Array.from({ length: stations }, (_, station) => (
          <Station
            key={station}
            at={pointAt(stationAt(station))}
            delay={150 + 80 * station}
            reached={balance >= station * stationSize}
          />
        ))}
        {balance < cost && (
          <DotSpring
            size={HEAD}
            color={c.accent}
            delay={rm ? 0 : 800}
            animateOnMount={!rm}
            style={centred(pointAt(end), HEAD)}
          />
        )}
        <Gift at={pointAt(GIFT_AT)} open={balance >= cost} />
      </LeftToRight>
      <View style={styles.count}>
        {/* Larger it would run into the way around it. */}
        <CountRise value={balance} delay={200} align="center" maxFontSizeMultiplier={typeRules.tightScale} />
        <Txt v="meta" color="fg2" align="center">
          {caption}
        </Txt>
      </View>
    </View>
  );
}

const centred = ({ x, y }: Point, size: number) =>
  ({ position: 'absolute', left: x - size / 2, top: y - size / 2 }) as const;

function Station({ at, delay, reached }: { at: Point; delay: number; reached: boolean }) {
  const { c } = useTheme();
  const rm = useRm();
  const size = useSharedValue(rm ? 1 : 0);
  useEffect(() => {
    if (rm) return;
    const grow = { duration: 210, easing: E.turn };
    size.set(
      withDelay(delay, withSequence(withTiming(1.25, grow), withTiming(1, { ...grow, duration: 90 }))),
    );
    return () => cancelAnimation(size);
  }, [rm, delay, size]);
  const grown = useAnimatedStyle(() => ({ transform: [{ scale: size.get() }] }));
  return (
    <View style={[styles.station, centred(at, STATION), { borderColor: c.fg3 }]}>
      {reached && <Animated.View style={[styles.reached, { backgroundColor: c.fg }, grown]} />}
    </View>
  );
}

/** A short light that runs along the way three times. */
function Glint({ d, length, color }: { d: string; length: number; color: string }) {
  const dash = Math.max(4, 0.07 * length);
  const offset = useSharedValue(dash);
  useEffect(() => {
    const run = withTiming(-length, { duration: 1_200, easing: E.linear });
    offset.set(dash);
    offset.set(withDelay(1_000, withRepeat(run, 3)));
    return () => cancelAnimation(offset);
  }, [dash, length, offset]);
  const moving = useAnimatedProps(() => ({
    strokeDashoffset: offset.get(),
    // A round cap would stand at either end of the way.
    strokeOpacity: offset.get() < dash && offset.get() > -length ? 0.55 : 0,
  }));
  return (
    <AnimatedPath
      d={d}
      fill="none"
      stroke={color}
      strokeWidth={2.4}
      strokeLinecap="round"
      strokeDasharray={[dash, 2 * length]}
      animatedProps={moving}
    />
  );
}

const styles = StyleSheet.create({
  box: { ...BOX, alignSelf: 'center' },
  count: { position: 'absolute', bottom: 0, start: 0, end: 0, alignItems: 'center' },
  station: { width: STATION, height: STATION, borderRadius: STATION / 2, borderWidth: 1.4 },
  reached: { ...StyleSheet.absoluteFill, margin: -1.4, borderRadius: STATION / 2 },
});
