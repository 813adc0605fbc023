import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import Svg from 'react-native-svg';

import type { ProfileCard } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { ArcDraw, arcLengthFrom } from '@/ui/glyphs/ArcDraw';
import { D } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { cameraGround, onPhoto, typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { nameLook } from './name-look';
import { useCardLines } from './use-card-lines';

/** Below this height its words draw together, to leave the face in view. */
const ROOMY = 400;

interface FullBleedCardProps {
  card: ProfileCard;
  top?: number;
  height: number;
  /** The feed's offset, which the photo follows. */
  scrollY: SharedValue<number>;
}

/** The first person of a fresh deck, edge to edge behind the feed; the card above it takes the touches and is read. */
export function FullBleedCard({ card, top = 0, height, scrollY }: FullBleedCardProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const { name, goal, both } = useCardLines(card);
  const large = useLargeText(1);
  const tight = height < (large ? ROOMY * typeRules.tightScale : ROOMY);
  const scrolled = useAnimatedStyle(() => ({ transform: [{ translateY: -scrollY.get() }] }));

  return (
    <View aria-hidden style={[styles.box, { top, height }]}>
      <Animated.View testID="full-bleed" style={[styles.band, { backgroundColor: c.well }, scrolled]}>
        <View style={styles.photo}>
          <Photo uri={card.photos[0]?.url} />
        </View>
        <View style={[styles.arc, { top: top === 0 ? 54 : 14 }, isRTL && styles.mirrored]}>
          <Svg width={120} height={120}>
            <ArcDraw
              d="M10 100 A90 90 0 0 1 100 10"
              length={arcLengthFrom(90, 10, 100, 100, 10)}
              delay={D.base}
              stroke={onPhoto.mark}
              strokeWidth={3}
            />
          </Svg>
        </View>
        <View style={[styles.lines, tight && styles.tight]}>
          <View style={styles.name}>
            <Txt {...nameLook(card, 26)} color={onPhoto.mark} style={styles.shrinks}>
              {name}
            </Txt>
            {card.verified && <VerifiedBadge ring={onPhoto.ring} />}
          </View>
          {goal && (
            <Txt size={14.5} lh={23} color={onPhoto.mark} maxFontSizeMultiplier={typeRules.tightScale}>
              {goal}
            </Txt>
          )}
          {both && !(tight && large) && (
            <Txt size={12.5} lh={20} color={onPhoto.ring} maxFontSizeMultiplier={typeRules.tightScale}>
              {both}
            </Txt>
          )}
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', start: 0, end: 0, overflow: 'hidden', pointerEvents: 'none' },
  band: { flex: 1 },
  photo: { flex: 1 },
  arc: { position: 'absolute', start: 14 },
  mirrored: { transform: [{ scaleX: -1 }] },
  // Dark in both themes, and under the photo rather than on it: on a low screen they would hide the mouth.
  lines: { backgroundColor: cameraGround, gap: 6, paddingTop: 16, paddingHorizontal: 20, paddingBottom: 18 },
  tight: { gap: 2, paddingTop: 8, paddingBottom: 10 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // A browser would else never break a long word.
  shrinks: { flexShrink: 1, minWidth: 0 },
});
