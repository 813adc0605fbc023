import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';

import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { LeftToRight } from '@/ui/LeftToRight';
import { D } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

import { arcPath, quarterLength, type ArcEnds } from './arc';

const DOT_AFTER = D.slow - 40;

/** The way an interest takes while it is sent. */
export function InterestArc({ from, to, dot }: ArcEnds & { dot: number }) {
  const { c } = useTheme();
  const [a, b] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
  // No larger than the arc: the whole drawing is painted anew on every frame.
  const box = { x: Math.min(from.x, to.x) - dot, y: Math.min(from.y, to.y) - dot };
  const size = { width: a + 2 * dot, height: b + 2 * dot };
  const placed = (x: number, y: number) => [styles.placed, { top: y, start: x }];

  return (
    <LeftToRight aria-hidden testID="interest-arc" style={[StyleSheet.absoluteFill, styles.overlay]}>
      <View style={placed(box.x, box.y)}>
        <Svg {...size} viewBox={`${box.x} ${box.y} ${size.width} ${size.height}`}>
          <ArcDraw
            d={arcPath({ from, to })}
            length={quarterLength(a, b)}
            duration={D.slow}
            stroke={c.fg2}
            strokeWidth={1.6}
          />
        </Svg>
      </View>
      <DotSpring
        size={dot}
        color={c.accent}
        delay={DOT_AFTER}
        style={placed(to.x - dot / 2, to.y - dot / 2)}
      />
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  overlay: { pointerEvents: 'none', overflow: 'hidden' },
  placed: { position: 'absolute' },
});
