import { StyleSheet } from 'react-native';
import Svg from 'react-native-svg';

import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

interface ArcsProps {
  width: number;
  height: number;
  paths: string[];
  length: number;
  strokeWidth: number;
  duration: number;
  dot: { start: number; top: number };
}

/** Draws its arcs, then puts the dot where they end. */
function Arcs({ width, height, paths, dot, ...arc }: ArcsProps) {
  const { c } = useTheme();
  const rm = useRm();
  return (
    <LeftToRight aria-hidden style={styles.drawing}>
      <Svg width={width} height={height}>
        {paths.map((d) => (
          <ArcDraw key={d} d={d} stroke={c.fg} {...arc} />
        ))}
      </Svg>
      <DotSpring
        size={10}
        color={c.accent}
        delay={arc.duration}
        animateOnMount={!rm}
        style={[styles.dot, dot]}
      />
    </LeftToRight>
  );
}

/** Where two answers meet. */
export const MeetArc = () => (
  <Arcs
    width={110}
    height={38}
    paths={['M2 34A53 30 0 0 1 55 4', 'M108 34A53 30 0 0 0 55 4']}
    length={67}
    strokeWidth={2}
    duration={900}
    dot={{ start: 50, top: -1 }}
  />
);

export const WishArc = () => (
  <Arcs
    width={52}
    height={30}
    paths={['M4 28A22 22 0 0 1 26 6']}
    length={arcLength(22, 90)}
    strokeWidth={2.2}
    duration={D.slow}
    dot={{ start: 30, top: 1 }}
  />
);

const styles = StyleSheet.create({
  drawing: { alignSelf: 'center' },
  dot: { position: 'absolute' },
});
