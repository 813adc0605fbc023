import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';

import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { D } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { onPhoto, useTheme } from '@/ui/theme';

const SIZES = {
  small: { box: 52, face: 40, radius: 24, stroke: 2, dot: 8, delay: 0 },
  large: { box: 166, face: 150, radius: 80, stroke: 5.3, dot: 24, delay: D.slow },
} as const;

interface RingedFaceProps {
  size: keyof typeof SIZES;
  photoUrl?: string | null;
  /** Drawn in the disc, in place of a photo. */
  children?: ReactNode;
}

/** Someone who has noticed the member, on a dark ground: a quarter ring draws itself, then the dot comes. */
export function RingedFace({ size, photoUrl, children }: RingedFaceProps) {
  const { c } = useTheme();
  const { box, face, radius, stroke, dot, delay } = SIZES[size];
  const middle = box / 2;
  const corner = middle - radius * Math.SQRT1_2 - dot / 2;
  return (
    <View aria-hidden style={[styles.centred, { width: box, height: box }]}>
      <View style={[styles.centred, styles.disc, { width: face, height: face, borderRadius: face / 2 }]}>
        <Photo uri={photoUrl} />
        {children}
      </View>
      <View style={styles.over}>
        <Svg width={box} height={box}>
          <ArcDraw
            d={`M${middle} ${middle - radius} A${radius} ${radius} 0 0 1 ${middle + radius} ${middle}`}
            length={arcLength(radius, 90)}
            delay={delay}
            stroke={onPhoto.ring}
            strokeWidth={stroke}
          />
        </Svg>
      </View>
      <DotSpring
        size={dot}
        color={c.accent}
        delay={delay + D.glance}
        style={[styles.over, { top: corner, start: corner }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  disc: { overflow: 'hidden', backgroundColor: onPhoto.guide },
  over: { position: 'absolute' },
});
