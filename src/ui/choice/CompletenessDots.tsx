import { View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';

import { CSS } from '../css-curves';
import { D, RM_FADE, useRm } from '../motion';
import { useTheme } from '../theme';
import { usePlayed } from '../use-played';

const DOT = 9;

interface CompletenessDotsProps {
  done: number;
  total: number;
  label: string;
}

/** A row of dots that fill one after another. */
export function CompletenessDots({ done, total, label }: CompletenessDotsProps) {
  const { c } = useTheme();
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      style={{ flexDirection: 'row', gap: 7 }}
    >
      {Array.from({ length: total }, (_, i) => (
        <View key={i} style={{ width: DOT, height: DOT }}>
          <View style={[styles.disc, { borderWidth: 1.5, borderColor: i < done ? c.fg : c.edge }]} />
          {i < done && <DotFill delay={320 + 40 * i} />}
        </View>
      ))}
    </View>
  );
}

function DotFill({ delay }: { delay: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const motion = !usePlayed(delay + D.base) && [
    rm ? styles.fading : styles.growing,
    { animationDelay: delay },
  ];
  return <Animated.View style={[styles.disc, { backgroundColor: c.fg }, motion]} />;
}

const fade = css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } });
const grow = css.keyframes({
  from: { opacity: 0, transform: [{ scale: 0.6 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
});
const filling = { opacity: 0, animationTimingFunction: CSS.turn, animationFillMode: 'forwards' } as const;

const styles = css.create({
  disc: { position: 'absolute', width: DOT, height: DOT, borderRadius: DOT / 2 },
  fading: { ...filling, animationName: fade, animationDuration: RM_FADE },
  growing: { ...filling, animationName: grow, animationDuration: D.base },
});
