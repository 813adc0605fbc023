import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg from 'react-native-svg';

import { useMe } from '@/core/me';
import type { GameFace } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw, arcLengthFrom } from '@/ui/glyphs/ArcDraw';
import { labelled } from '@/ui/labelled';
import { layoutAnimation } from '@/ui/layout-animation';
import { D, E, fadeIn, rise, useRm } from '@/ui/motion';
import { Photo, RoundPhoto } from '@/ui/Photo';
import { floatingShadow, useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

/** Drawn for a window of this width, and kept in its middle. */
const DESIGN = 402;
/** The design's empty top, in whose place the phone's own bar stands. */
const SHIFT = 54;
const ART = { width: 390, height: 420 };
const SPARK = { x: 188, y: 102 };
const DOT = 18;

const ARCS = [
  { d: 'M84 350 A190 190 0 0 1 180 110', length: arcLengthFrom(190, 84, 350, 180, 110), delay: 460 },
  { d: 'M290 150 A160 160 0 0 0 196 98', length: arcLengthFrom(160, 290, 150, 196, 98), delay: 660 },
];
const SPARKS = [
  [-12, -10],
  [14, -8],
  [-6, 12],
  [10, 10],
] as const;
const OTHERS = [
  { side: 'end', y: 140, height: 338 },
  { side: 'start', y: 290, height: 188 },
] as const;

const PERSON = { width: 234, height: 292.5, y: 96 };
const ME = { size: 66, y: 340 };
const arrival = layoutAnimation(
  { opacity: 1, transform: [{ translateX: -40 }, { translateY: 70 }, { scale: 0.64 }] },
  { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }] },
  { duration: D.base, easing: E.move },
);

interface WinSceneProps {
  name: string;
  photo: string | null | undefined;
  /** Those who weren't it. */
  others: GameFace[];
  /** Where the words and buttons begin, from the top of the window. */
  wordsFrom: number;
}

/** So far it may go up where the words need room. */
const HIGHEST = 30;

/** Whoever was found comes forward, and two lines join them with the member. */
export function WinScene({ name, photo, others, wordsFrom }: WinSceneProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const rm = useRm();
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const mine = useMe().data?.photos.at(0)?.url;
  const left = (window.width - DESIGN) / 2;
  const at = (y: number) => y - SHIFT + insets.top;
  const spark = { x: isRTL ? ART.width - SPARK.x : SPARK.x, y: SPARK.y };

  // In the middle of what the words leave free.
  const end = others.length ? OTHERS[0].y + OTHERS[0].height : ME.y + ME.size;
  const spare = wordsFrom - at(end) - (at(PERSON.y) - insets.top);
  const shift = Math.max(-HIGHEST, spare / 2);
  const down = useTiming(shift, { duration: rm ? 0 : D.base, easing: E.move });
  const covered = wordsFrom < at(PERSON.y) + PERSON.height + shift;
  const visible = useTiming(covered ? 0.15 : 1, { duration: D.base, easing: E.move });
  const place = useAnimatedStyle(() => ({
    opacity: visible.get(),
    transform: [{ translateY: down.get() }],
  }));

  return (
    // Moved as a whole, it would reach below the screen, and a browser scrolls there to show the field.
    <View style={styles.scene}>
      <Animated.View style={[StyleSheet.absoluteFill, place]}>
        {others.map((face, i) => {
          const { side, y, ...full } = OTHERS[i];
          const height = Math.min(full.height, Math.max(0, wordsFrom - 8 - at(y) - shift));
          return (
            <Animated.View
              key={face.id}
              aria-hidden
              entering={fadeIn(rm)}
              testID={`j8-glance-dim-${i}`}
              style={[styles.other, { [side]: left + 24, top: at(y), height, backgroundColor: c.fill }]}
            >
              <Photo uri={face.photoUrl} transition={null} style={styles.dim} />
            </Animated.View>
          );
        })}

        <Animated.View
          {...labelled('image', name)}
          entering={rm ? fadeIn(rm) : arrival}
          style={[
            styles.person,
            floatingShadow,
            { left: (window.width - PERSON.width) / 2, top: at(PERSON.y), backgroundColor: c.well },
          ]}
        >
          <View style={styles.clip}>
            {/* The game has just shown it. */}
            <Photo uri={photo} transition={null} />
          </View>
        </Animated.View>

        <View style={[styles.art, { left, top: at(0) }]}>
          <Animated.View entering={rise(rm, { delay: 300 })} style={styles.me}>
            <RoundPhoto uri={mine ?? null} size={ME.size} style={{ borderWidth: 3, borderColor: c.canvas }} />
          </Animated.View>
          <View style={isRTL && styles.mirrored}>
            <Svg {...ART}>
              {ARCS.map((arc) => (
                <ArcDraw key={arc.d} {...arc} stroke={c.fg2} strokeWidth={2} />
              ))}
            </Svg>
          </View>
          <DotSpring
            size={DOT}
            color={c.accent}
            delay={900}
            style={{ position: 'absolute', left: spark.x - DOT / 2, top: spark.y - DOT / 2 }}
          />
          {!rm &&
            SPARKS.map(([dx, dy]) => (
              <Particle key={dx} {...spark} dx={isRTL ? -dx : dx} dy={dy} color={c.fg} />
            ))}
        </View>
      </Animated.View>
    </View>
  );
}

interface ParticleProps {
  x: number;
  y: number;
  /** How far it flies. */
  dx: number;
  dy: number;
  color: string;
}

/** A spark: it flares up, flies out and fades. */
function Particle({ x, y, dx, dy, color }: ParticleProps) {
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withDelay(1_000, withTiming(1, { duration: 600, easing: E.cssEaseOut })));
    return () => cancelAnimation(progress);
  }, [progress]);
  const flight = useAnimatedStyle(() => {
    const p = progress.get();
    return {
      opacity: 0.6 * (p < 0.2 ? p / 0.2 : 1 - (p - 0.2) / 0.8),
      transform: [{ translateX: dx * p }, { translateY: dy * p }],
    };
  });
  return (
    <Animated.View style={[styles.spark, { left: x - 2, top: y - 2, backgroundColor: color }, flight]} />
  );
}

const styles = StyleSheet.create({
  scene: { ...StyleSheet.absoluteFill, pointerEvents: 'none', overflow: 'hidden' },
  other: { position: 'absolute', width: 150, borderRadius: 18, overflow: 'hidden' },
  dim: { opacity: 0.45 },
  person: { position: 'absolute', width: PERSON.width, height: PERSON.height, borderRadius: 24 },
  clip: { flex: 1, borderRadius: 24, overflow: 'hidden' },
  art: { position: 'absolute', ...ART },
  me: { position: 'absolute', top: ME.y, start: 34 },
  mirrored: { transform: [{ scaleX: -1 }] },
  spark: { position: 'absolute', width: 4, height: 4, borderRadius: 2 },
});
