import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { faceJob } from '@/cards/play/face-lines';
import type { GameFace } from '@/core/wire/play';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { DotSpring } from '@/ui/DotSpring';
import { ArcDraw, arcLength } from '@/ui/glyphs/ArcDraw';
import { D, E, RM_FADE, rise, useRm } from '@/ui/motion';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import type { FaceState } from './face-state';

/** The drawing's own size. It isn't mirrored. */
const BOX = 122;
const QUARTER = { d: 'M61 2 A59 59 0 0 1 120 61', length: arcLength(59, 90), duration: D.glance };
const FULL = {
  d: 'M61 2 A59 59 0 0 1 61 120 A59 59 0 0 1 61 2',
  length: arcLength(59, 360),
  duration: D.slow,
};

interface SaidAvatarProps {
  face: GameFace;
  index: number;
  state: FaceState;
  size: number;
  onPress: () => void;
  disabled: boolean;
}

/** One of the three: a quarter ring while they are in play, a whole one around a pick and the author. */
export function SaidAvatar({ face, index, state, size, onPress, disabled }: SaidAvatarProps) {
  const { c, dark } = useTheme();
  const { lang } = useI18n();
  const rm = useRm();
  const k = size / BOX;
  const wrote = state === 'right' || state === 'author';
  const pointed = state === 'picked' || state === 'wrong';

  const ring = useTiming(pointed ? 1 : 0, { duration: rm ? RM_FADE : D.base, easing: E.turn });
  const pointer = useAnimatedStyle(() => ({
    opacity: ring.get(),
    transform: [{ scale: rm ? 1 : 0.98 + 0.02 * ring.get() }],
  }));
  const light = useTiming(state === 'dim' ? 0.45 : 1, { duration: rm ? RM_FADE : D.base, easing: E.move });
  const faded = useAnimatedStyle(() => ({ opacity: light.get() }));

  const job = faceJob(lang, face);
  return (
    <Animated.View entering={rise(rm, { delay: 120 + 40 * index })}>
      <PressableScale
        accessibilityRole="radio"
        accessibilityState={{ checked: pointed || state === 'right', disabled }}
        accessibilityLabel={face.firstName}
        accessibilityValue={job ? { text: job } : undefined}
        disabled={disabled}
        onPress={onPress}
        testID={`j8-said-face-${index}`}
      >
        <Animated.View style={[styles.column, { width: size }, faded]}>
          <View style={{ width: size, height: size }}>
            <RoundPhoto uri={face.photoUrl} size={size - 16 * k} style={{ margin: 8 * k }} />
            <View style={styles.over}>
              <Svg width={size} height={size} viewBox={`0 0 ${BOX} ${BOX}`}>
                {wrote && <ArcDraw {...FULL} stroke={c.fg} strokeWidth={2 / k} />}
                {!wrote && !pointed && (
                  <ArcDraw {...QUARTER} delay={200 + 40 * index} stroke={c.fg3} strokeWidth={2 / k} />
                )}
              </Svg>
            </View>
            <Animated.View
              style={[
                styles.pointer,
                {
                  inset: 3 * k,
                  borderRadius: size / 2,
                  borderColor: state === 'wrong' ? (dark ? c.edge : c.fg2) : c.accent,
                },
                pointer,
              ]}
            />
            {state === 'right' && (
              <DotSpring
                size={14 * k}
                color={c.accent}
                delay={380}
                style={{ position: 'absolute', left: 12.3 * k, top: 12.3 * k }}
              />
            )}
          </View>
          <View style={styles.name}>
            <Txt size={14} lh={22} weight={700} numberOfLines={1} style={styles.shrinks}>
              {face.firstName}
            </Txt>
            <VerifiedBadge size={12} />
          </View>
          {job && (
            <Txt size={12} lh={19} color="fg2" numberOfLines={1} align="center">
              {job}
            </Txt>
          )}
        </Animated.View>
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pointer: { position: 'absolute', borderWidth: 3, pointerEvents: 'none' },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 6, maxWidth: '100%' },
  shrinks: { flexShrink: 1 },
});
