import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { D, E, stagger, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';

export const HERO_WIDTH = 280;
const SLIDE = 24;
/** Between the photo and its ring. */
const RING_GAP = 4;
const STROKE = 2.4;

export interface Faces {
  me: string | null;
  them: string | null;
}

interface Place {
  /** From the hero's edge to the face's middle. */
  inset: number;
  cy: number;
  r: number;
  arc?: boolean;
}

/** The member on the side where reading starts, the other person opposite. */
export function FacePair({ me, them, ...place }: Faces & Place) {
  const { isRTL } = useI18n();
  return (
    <>
      <Face {...place} uri={me} right={isRTL} delay={0} />
      <Face {...place} uri={them} right={!isRTL} delay={stagger(1)} />
    </>
  );
}

function Face({
  uri,
  right,
  delay,
  inset,
  cy,
  r,
  arc,
}: Place & { uri: string | null; right: boolean; delay: number }) {
  const { c } = useTheme();
  const rm = useRm();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withDelay(delay, withTiming(1, { duration: rm ? D.retract : D.base, easing: E.turn })));
  }, [delay, rm, progress]);
  const from = rm ? 0 : right ? SLIDE : -SLIDE;
  const entering = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: from * (1 - progress.get()) }],
  }));

  const ring = r + RING_GAP;
  const mid = ring + STROKE;
  const box = {
    left: (right ? HERO_WIDTH - inset : inset) - mid,
    top: cy - mid,
    width: 2 * mid,
    height: 2 * mid,
  };
  return (
    <Animated.View style={[styles.face, box, entering]}>
      <RoundPhoto uri={uri} size={2 * r} style={{ borderWidth: 1, borderColor: c.edge }} />
      {arc && (
        <View style={StyleSheet.absoluteFill}>
          <Svg width={box.width} height={box.height}>
            <ArcDraw
              d={`M${mid} ${STROKE} a${ring} ${ring} 0 0 ${right ? `0 ${-ring}` : `1 ${ring}`} ${ring}`}
              length={arcLength(ring, 90)}
              delay={delay + D.fast}
              stroke={c.fg2}
              strokeWidth={STROKE}
            />
          </Svg>
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  face: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
});
