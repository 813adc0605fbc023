import { EyeIcon } from 'phosphor-react-native/src/icons/Eye';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { ArcDraw } from '@/ui/glyphs/ArcDraw';
import { Icon } from '@/ui/Icon';
import { LeftToRight } from '@/ui/LeftToRight';
import { D, fadeIn, useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { Noticed } from './noticed';
import { RingedFace } from './RingedFace';

const BOX = { width: 230, height: 200 };
/** When the eye moves on from the face. */
const THEN = 900;

const TRAIL = [
  [214, 140],
  [176, 176],
  [222, 176],
];

const CROWD = Array.from({ length: 10 }, (_, n) => [
  70 + 34 * Math.cos((n * Math.PI) / 5),
  70 + 32.3 * Math.sin((n * Math.PI) / 5),
]);

function Hero({ face, children }: { face: ReactNode; children: ReactNode }) {
  return (
    <LeftToRight style={styles.hero}>
      <View style={styles.face}>{face}</View>
      {children}
    </LeftToRight>
  );
}

export function NamedHero({ photoUrl, noticed }: { photoUrl: string | null; noticed: Noticed | null }) {
  const { c, dark } = useTheme();
  const { t, isRTL } = useI18n();
  const rm = useRm();
  return (
    <Hero face={<RingedFace size="large" photoUrl={photoUrl} />}>
      {noticed && (
        <Animated.View entering={fadeIn(rm, { delay: THEN })} style={StyleSheet.absoluteFill}>
          <Svg {...BOX} aria-hidden>
            <Path
              d="M160 120 Q198 124 198 164"
              fill="none"
              stroke={onPhoto.ring}
              strokeWidth={1.6}
              strokeDasharray={[3, 5]}
              strokeLinecap="round"
            />
            {TRAIL.map(([x, y]) => (
              <Circle key={x} cx={x} cy={y} r={2} fill={onPhoto.dot} />
            ))}
          </Svg>
          {noticed.thumbnail && (
            <View style={[styles.thumbnail, { borderColor: dark ? c.raised : c.inverse }]}>
              <Photo uri={noticed.thumbnail} />
            </View>
          )}
          <View
            style={[
              styles.pill,
              {
                // The drawing runs from the left, the words in it don't.
                flexDirection: isRTL ? 'row-reverse' : 'row',
                backgroundColor: c.inkButton,
                end: noticed.thumbnail ? 30 : 0,
              },
            ]}
          >
            <Icon as={EyeIcon} size={14} weight="fill" color="onInkButton" />
            <Txt v="pill" weight={700} color="onInkButton">
              {t(noticed.label)}
            </Txt>
          </View>
        </Animated.View>
      )}
    </Hero>
  );
}

export function AnonymousHero() {
  const { t } = useI18n();
  const someone = (
    <Svg width={130} height={130} viewBox="0 0 140 140">
      {CROWD.map(([x, y], n) => (
        <Circle key={n} cx={x} cy={y} r={2.6} fill={onPhoto.ring} />
      ))}
      <Circle cx={70} cy={70} r={14} fill={onPhoto.mark} />
    </Svg>
  );
  return (
    <Hero face={<RingedFace size="large">{someone}</RingedFace>}>
      <Svg {...BOX} aria-hidden>
        <ArcDraw
          d="M118 92 C170 100 200 130 204 168"
          length={140}
          delay={THEN}
          duration={D.story}
          stroke={onPhoto.ring}
          strokeWidth={1.6}
        />
        <Circle cx={204} cy={178} r={10} fill={onPhoto.mark} />
      </Svg>
      <View aria-hidden style={styles.you}>
        <Txt v="meta" color={onPhoto.ring}>
          {t('j4.glance.you')}
        </Txt>
      </View>
    </Hero>
  );
}

const styles = StyleSheet.create({
  hero: { ...BOX, alignSelf: 'center', marginBottom: 12 },
  face: { position: 'absolute', start: 18 },
  thumbnail: {
    position: 'absolute',
    bottom: 0,
    end: 0,
    width: 64,
    height: 80,
    borderRadius: 14,
    borderWidth: 3,
    overflow: 'hidden',
  },
  pill: {
    position: 'absolute',
    bottom: -12,
    alignItems: 'center',
    gap: 5,
    minHeight: 26,
    paddingHorizontal: 10,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: onPhoto.guide,
  },
  you: { position: 'absolute', top: 182, end: 44 },
});
