import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { INTEREST_SUBS } from '@/core/wire/interests';
import { useLabels } from '@/i18n/labels';
import { INTEREST_PARENTS } from '@/profile-setup/options';
import { MARK_ARC, MARK_ARC_LENGTH } from '@/ui/brand';
import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { Icon } from '@/ui/Icon';
import { LeftToRight } from '@/ui/LeftToRight';
import { flatLook } from '@/ui/looks';
import { D, E, rise, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { FacePair, HERO_WIDTH, type Faces } from './Face';

const HEIGHT = 150;

/** When each thing begins, in ms. */
const AT = { glances: [240, 300], mark: 700, glancesGo: 900, dot: 1000, chips: 1200, wink: 1800 };

const GLANCES = ['M80 82 C96 48 118 34 140 34', 'M200 82 C184 48 162 34 140 34'];
const GLANCE_LENGTH = 81;

const SPARKS = [
  [-22, -18],
  [20, -20],
  [-28, 6],
  [26, 4],
  [0, -26],
];
const SPARK = 4.4;
const SPARKS_MS = 520;

/** Two faces look at each other, and where their glances meet the mark forms. */
export function MutualHero({ subs, ...faces }: Faces & { subs: string[] }) {
  return (
    <View aria-hidden style={styles.hero}>
      <LeftToRight style={StyleSheet.absoluteFill}>
        <FacePair {...faces} inset={46} cy={96} r={28} arc />
        <Glances />
        <FormingMark />
        <Sparks />
      </LeftToRight>
      <SharedChips subs={subs} />
    </View>
  );
}

/** Two faces, and nothing between them yet. */
export function NeitherHero(faces: Faces) {
  return (
    <LeftToRight aria-hidden style={{ width: HERO_WIDTH, height: 158 }}>
      <FacePair {...faces} inset={44} cy={90} r={26} />
    </LeftToRight>
  );
}

function Glances() {
  const { c } = useTheme();
  const rm = useRm();
  const opacity = useSharedValue(1);
  useEffect(() => {
    const fade = withTiming(0, { duration: rm ? D.retract : D.base, easing: E.leave });
    opacity.set(withDelay(rm ? 0 : AT.glancesGo, fade));
  }, [rm, opacity]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, fading]}>
      <Svg width={HERO_WIDTH} height={HEIGHT}>
        {GLANCES.map((d, i) => (
          <ArcDraw
            key={d}
            d={d}
            length={GLANCE_LENGTH}
            delay={AT.glances[i]}
            duration={D.slow}
            stroke={c.fg}
            strokeWidth={3}
          />
        ))}
      </Svg>
    </Animated.View>
  );
}

function FormingMark() {
  const { c } = useTheme();
  const rm = useRm();
  const lid = useSharedValue(1);
  useEffect(() => {
    if (rm) return;
    lid.set(
      withDelay(AT.wink, withSequence(withTiming(0.2, { duration: 90 }), withTiming(1, { duration: 140 }))),
    );
  }, [rm, lid]);
  const wink = useAnimatedStyle(() => ({ transform: [{ scaleY: lid.get() }] }));
  return (
    <View style={styles.mark}>
      <Svg width={50} height={50} viewBox="0 0 100 100">
        <ArcDraw
          d={MARK_ARC}
          length={MARK_ARC_LENGTH}
          delay={AT.mark}
          duration={D.slow}
          stroke={c.fg}
          strokeWidth={17}
        />
      </Svg>
      <Animated.View style={[styles.dot, wink]}>
        <DotSpring size={17} color={c.accent} delay={AT.dot} />
      </Animated.View>
    </View>
  );
}

function Sparks() {
  const rm = useRm();
  const progress = useSharedValue(0);
  useEffect(() => {
    if (!rm) progress.set(withDelay(AT.dot, withTiming(1, { duration: SPARKS_MS, easing: E.cssEaseOut })));
  }, [rm, progress]);
  return SPARKS.map(([x, y]) => <Spark key={x} x={x} y={y} progress={progress} />);
}

function Spark({ x, y, progress }: { x: number; y: number; progress: SharedValue<number> }) {
  const { c } = useTheme();
  const flying = useAnimatedStyle(() => {
    const p = progress.get();
    return { opacity: p === 0 ? 0 : 1 - p, transform: [{ translateX: x * p }, { translateY: y * p }] };
  });
  return <Animated.View style={[styles.spark, { backgroundColor: c.fg3 }, flying]} />;
}

const iconOf = (sub: string) =>
  INTEREST_PARENTS.find(({ key }) => INTEREST_SUBS[key].some((known) => known === sub))?.icon;

function SharedChips({ subs }: { subs: string[] }) {
  const theme = useTheme();
  const { interest } = useLabels();
  const rm = useRm();
  const shown = subs.filter((sub) => interest(sub)).slice(0, 2);
  if (!shown.length) return null;
  return (
    <Animated.View entering={rise(rm, { delay: AT.chips })} style={styles.chips}>
      {shown.map((sub) => {
        const icon = iconOf(sub);
        return (
          <View key={sub} style={[styles.chip, flatLook(theme, 'raised', 'edge')]}>
            {icon && <Icon as={icon} size={14} />}
            <Txt
              size={12}
              lh={18}
              weight={600}
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              style={styles.label}
            >
              {interest(sub)}
            </Txt>
          </View>
        );
      })}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  hero: { width: HERO_WIDTH, height: HEIGHT, justifyContent: 'flex-end' },
  mark: { position: 'absolute', left: 116, top: 34 },
  dot: { position: 'absolute', left: 6.5, top: 6.5 },
  spark: {
    position: 'absolute',
    left: 132 - SPARK / 2,
    top: 36 - SPARK / 2,
    width: SPARK,
    height: SPARK,
    borderRadius: SPARK / 2,
  },
  // Clear of the faces.
  chips: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginBottom: -3 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 5,
    height: 26,
    paddingHorizontal: 10,
    borderRadius: 13,
  },
  label: { flexShrink: 1 },
});
