import { useRef } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import Svg from 'react-native-svg';

import { faceBorn, faceBoth, faceJob, faceName } from '@/cards/play/face-lines';
import type { GameFace } from '@/core/wire/play';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { ArcDraw, arcLengthFrom } from '@/ui/glyphs/ArcDraw';
import { D, E, RM_FADE, riseItem, useRm } from '@/ui/motion';
import { Photo } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { onPhoto, typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useTiming } from '@/ui/use-timing';

import { FaceFacts } from './FaceFacts';

const HOLD_MS = 350;
/** A finger that rests moves less. */
const STEADY = 10;

/** In hundredths of the width. */
const ARC = { d: 'M8 60 A48 48 0 0 1 56 10', length: arcLengthFrom(48, 8, 60, 56, 10) };

interface GlanceCellProps {
  face: GameFace;
  index: number;
  state: 'idle' | 'selected' | 'wrong';
  width: number;
  /** Without what they do, when they were born and what they share with the member. */
  brief: boolean;
  arcDelay: number;
  onPress: () => void;
  onLongPress: () => void;
  onRelease: () => void;
  onMoved: () => void;
  onLost: () => void;
}

/** One of the four. */
export function GlanceCell({
  face,
  index,
  state,
  width: target,
  brief,
  arcDelay,
  onPress,
  onLongPress,
  onRelease,
  onMoved,
  onLost,
}: GlanceCellProps) {
  const { c, dark } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const touch = useFingerTravel(onMoved);

  const chosen = state !== 'idle';
  const edge = useTiming(chosen ? 1 : 0, {
    duration: rm ? RM_FADE : state === 'selected' ? D.base : D.retract,
    easing: chosen ? E.turn : E.leave,
  });
  const wrong = useTiming(state === 'wrong' ? 1 : 0, { duration: rm ? RM_FADE : D.retract, easing: E.move });
  const width = useTiming(target, { duration: rm ? 0 : D.base, easing: E.move });

  const wrongColor = dark ? c.edge : c.fg2;
  const frame = useAnimatedStyle(() => ({
    opacity: edge.get(),
    borderColor: interpolateColor(wrong.get(), [0, 1], [c.accent, wrongColor]),
    transform: [{ scale: rm ? 1 : 0.98 + 0.02 * edge.get() }],
  }));
  const sunk = useAnimatedStyle(() => ({ transform: [{ translateY: rm ? 0 : 4 * wrong.get() }] }));
  const column = useAnimatedStyle(() => ({ width: width.get() }));
  const picture = useAnimatedStyle(() => ({ height: 1.25 * width.get() }));

  const name = faceName(lang, face);
  const both = faceBoth(lang, face);
  return (
    <Animated.View entering={riseItem(rm, index)}>
      <PressableScale
        accessibilityRole="radio"
        accessibilityState={{ checked: chosen }}
        accessibilityLabel={name}
        accessibilityValue={{ text: listed(lang, faceJob(lang, face), faceBorn(lang, face), both) }}
        accessibilityHint={t('j8.glance.peek')}
        accessibilityActions={[{ name: 'longpress', label: t('j8.glance.peek') }]}
        onAccessibilityAction={onLongPress}
        onPress={onPress}
        onLongPress={onLongPress}
        delayLongPress={HOLD_MS}
        {...touch}
        onTouchEnd={onRelease}
        onTouchCancel={onLost}
        testID={`j8-glance-face-${index}`}
      >
        <Animated.View style={[styles.cell, column, sunk]}>
          <Animated.View style={[styles.photo, { backgroundColor: c.well }, picture]}>
            <Photo uri={face.photoUrl} />
            <View style={[styles.over, styles.hairline, { borderColor: c.edge }]} />
            <View style={styles.over}>
              <Svg width="100%" height="100%" viewBox="0 0 100 125">
                <ArcDraw {...ARC} delay={arcDelay} stroke={onPhoto.mark} strokeWidth={1.1} />
              </Svg>
            </View>
            <Animated.View style={[styles.over, styles.frame, frame]} />
          </Animated.View>
          <View>
            <View style={styles.name}>
              <Txt
                size={14.5}
                lh={23}
                weight={700}
                numberOfLines={1}
                maxFontSizeMultiplier={typeRules.tightScale}
                style={styles.shrinks}
              >
                {name}
              </Txt>
              <VerifiedBadge size={13} />
            </View>
            {!brief && <FaceFacts face={face} glyph={13} />}
            {!brief && both && (
              <Txt
                size={12}
                lh={19}
                color="fg3"
                numberOfLines={1}
                maxFontSizeMultiplier={typeRules.tightScale}
              >
                {both}
              </Txt>
            )}
          </View>
        </Animated.View>
      </PressableScale>
    </Animated.View>
  );
}

/** Reports every move of a finger that has left the place where it came down. */
function useFingerTravel(onMoved: () => void) {
  const start = useRef({ x: 0, y: 0 });
  const placeOf = ({ nativeEvent: { touches } }: GestureResponderEvent) => {
    const finger = touches[0] as { pageX: number; pageY: number } | undefined;
    return finger && { x: finger.pageX, y: finger.pageY };
  };
  return {
    onTouchStart(event: GestureResponderEvent) {
      start.current = placeOf(event) ?? start.current;
    },
    onTouchMove(event: GestureResponderEvent) {
      const now = placeOf(event);
      if (now && Math.hypot(now.x - start.current.x, now.y - start.current.y) > STEADY) onMoved();
    },
  };
}

const styles = StyleSheet.create({
  cell: { gap: 8 },
  photo: { borderRadius: 20, overflow: 'hidden' },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hairline: { borderRadius: 20, borderWidth: 1 },
  frame: { borderRadius: 20, borderWidth: 3 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  shrinks: { flexShrink: 1 },
});
