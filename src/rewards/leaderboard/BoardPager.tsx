import { useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import type { PeriodKind } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { D, E, useRm } from '@/ui/motion';
import { ignoreClick } from '@/ui/overlay/drag-click';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { DRAG, dragShare, dragTarget, sideOf, type Side } from './paging';

/** Sideways it turns the page, up and down the screen scrolls. */
const BEGIN = 14;

/** The finger's whole way: the gesture leaves out what it took to begin. */
function createFinger() {
  let touchedAt = 0;
  return { begin: (x: number) => void (touchedAt = x), wayTo: (x: number) => x - touchedAt };
}

interface BoardPagerProps {
  kind: PeriodKind;
  leads: (side: Side) => boolean;
  onTurn: (side: Side) => void;
  children: ReactNode;
}

/** Drags the board aside to turn to another period. */
export function BoardPager({ kind, leads, onTurn, children }: BoardPagerProps) {
  const { isRTL } = useI18n();
  const rm = useRm();
  const { width } = useWindowDimensions();
  const aside = useSharedValue(0);
  const [finger] = useState(createFinger);
  /** In percent of the way to the next page; null where there is none. */
  const [share, setShare] = useState<number | null>(null);

  const pan = Gesture.Pan()
    .runOnJS(true)
    // With a second one, the middle between them would count as the finger’s place.
    .maxPointers(1)
    .activeOffsetX([-BEGIN, BEGIN])
    .failOffsetY([-BEGIN, BEGIN])
    .onBegin(({ absoluteX }) => finger.begin(absoluteX))
    .onUpdate(({ translationX: moved, absoluteX }) => {
      const dx = finger.wayTo(absoluteX);
      const open = leads(sideOf(dx, isRTL));
      if (!rm) aside.set(moved * (open ? 1 : DRAG.resistance));
      setShare(open ? dragShare(dx, width) : null);
    })
    .onEnd(({ absoluteX, translationY, velocityX }, released) => {
      ignoreClick();
      const side = dragTarget(finger.wayTo(absoluteX), translationY, velocityX / 1_000, width, isRTL);
      if (released && side && leads(side)) onTurn(side);
    })
    .onFinalize(() => {
      aside.set(withTiming(0, { duration: D.base, easing: E.move }));
      setShare(null);
    });

  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: aside.get() }] }));
  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View testID="board">
        <Animated.View style={[styles.board, moved]}>{children}</Animated.View>
        {share !== null && <ReleaseHint kind={kind} share={share} />}
      </View>
    </GestureDetector>
  );
}

function ReleaseHint({ kind, share }: { kind: PeriodKind; share: number }) {
  const { c } = useTheme();
  const { t, num, lang } = useI18n();
  return (
    <View style={styles.over}>
      <View
        style={[styles.hint, { backgroundColor: c.inkButton, boxShadow: `0px 0px 0px 2px ${c.canvas}` }]}
        testID="board-release"
      >
        <Txt size={12} weight={700} color="onInkButton">
          {t(`j11b.lb.release.${kind}`, { pct: num(share) + (lang === 'fa' ? '٪' : '%') })}
        </Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  board: { minHeight: 320, gap: 8 },
  over: { position: 'absolute', top: 0, start: 0, end: 0, alignItems: 'center', pointerEvents: 'none' },
  hint: { height: 30, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 15 },
});
