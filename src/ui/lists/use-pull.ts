import { onlineManager } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import type Animated from 'react-native-reanimated';
import {
  scrollTo,
  useAnimatedRef,
  useScrollOffset,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { D, E, useRm } from '../motion';
import { ignoreClick } from '../overlay/drag-click';
import { fingerTravel } from '../overlay/finger-travel';
import { useTabReselect, type TabKey } from '../tab-reselect';

/** A release from this far refreshes, and the content rests here meanwhile. */
export const PULL_AT = 56;
/** How long a refresh that was asked for may take to begin. */
const START_CHECK = 300;
const BACK = { duration: D.base, easing: E.leave };

function pullDistance(finger: number): number {
  'worklet';
  return Math.max(0, Math.min(PULL_AT + 24, finger * 0.5));
}

export interface Pull {
  /** Must turn true while the refresh runs; only its turning false ends it. */
  refreshing: boolean;
  onRefresh: () => void;
  /** Pressing this tab again scrolls up or, at the top, refreshes. */
  tabRoot?: TabKey;
}

/** The pull at the top of a scroll view, from the first move to the end of its refresh. */
export function usePull({ refreshing, onRefresh, tabRoot }: Pull) {
  const rm = useRm();
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const scrollY = useScrollOffset(scroller);
  const pull = useSharedValue(0);
  const held = useSharedValue(false);
  const running = useSharedValue(false);
  const touchedAt = useSharedValue(0);
  /** What of the finger's travel went into scrolling. */
  const scrolled = useSharedValue(0);

  const collapse = () => {
    held.set(false);
    pull.set(withTiming(0, BACK));
  };

  const startRefresh = () => {
    if (!onlineManager.isOnline()) collapse();
    else setTimeout(() => running.get() || collapse(), START_CHECK);
    onRefresh();
  };

  const follow = useEffectEvent(() => {
    running.set(refreshing);
    if (refreshing) {
      held.set(true);
      pull.set(withTiming(PULL_AT, { duration: D.fast, easing: E.move }));
    } else if (held.get()) collapse();
  });
  useEffect(() => follow(), [refreshing]);

  useTabReselect(tabRoot, () => {
    if (scrollY.get() > 1) scroller.current?.scrollTo({ y: 0, animated: !rm });
    else if (!refreshing && !held.get()) startRefresh();
  });

  const pan = Gesture.Pan()
    .activeOffsetY([-10, 10])
    .failOffsetX([-20, 20])
    .onBegin((event) => {
      touchedAt.set(event.absoluteY);
      scrolled.set(0);
    })
    .onUpdate((event) => {
      if (held.get()) return;
      const travel = fingerTravel(event.translationY, event.absoluteY - touchedAt.get());
      if (scrollY.get() > 0) {
        if (pull.get() === 0) return scrolled.set(travel);
        // A finger on its way back undoes the pull before it scrolls.
        scrollTo(scroller, 0, 0, false);
      }
      pull.set(pullDistance(travel - scrolled.get()));
    })
    .onEnd((_, finished) => {
      ignoreClick();
      if (held.get()) return;
      if (!finished || pull.get() < PULL_AT) return pull.set(withTiming(0, BACK));
      held.set(true);
      scheduleOnRN(startRefresh);
    });

  return { scroller, scrollY, pull, held, pan };
}
