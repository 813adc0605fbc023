import { useImperativeHandle, useState, type Ref } from 'react';
import { Platform, StyleSheet, View, type ScrollView, type ScrollViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedReaction, useAnimatedStyle } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { touchHandOver } from '../touch-hand-over';

import { PullArc } from './PullArc';
import { usePull, type Pull } from './use-pull';

export interface PullOptions extends Pull {
  /** The arc's distance from the top. */
  arcTop?: number;
}

type PullRefreshProps = PullOptions & ScrollViewProps & { ref?: Ref<ScrollView> };

const BROWSER = Platform.OS === 'web';

/** A scroll view that refreshes when it is pulled down. For long content there is PagedList. */
export function PullRefresh({
  refreshing,
  onRefresh,
  tabRoot,
  arcTop = 6,
  testID,
  contentContainerStyle,
  ref,
  ...rest
}: PullRefreshProps) {
  const { scroller, scrollY, pull, held, pan } = usePull({ refreshing, onRefresh, tabRoot });
  useImperativeHandle(ref, () => scroller.current as ScrollView, [scroller]);

  const [atTop, setAtTop] = useState(true);
  useAnimatedReaction(
    () => scrollY.get() <= 0,
    (now, before) => {
      if (BROWSER && now !== before) scheduleOnRN(setAtTop, now);
    },
  );

  const pulled = useAnimatedStyle(() => ({ transform: [{ translateY: pull.get() }] }));

  return (
    <GestureDetector gesture={pan}>
      <View testID={testID} collapsable={false} style={styles.frame}>
        <Animated.View style={[styles.fill, pulled]}>
          <GestureDetector gesture={Gesture.Native().simultaneousWithExternalGesture(pan)}>
            <Animated.ScrollView
              bounces={false}
              overScrollMode="never"
              {...rest}
              ref={scroller}
              scrollEventThrottle={16}
              contentContainerStyle={[styles.grow, contentContainerStyle, touchHandOver(atTop)]}
            />
          </GestureDetector>
        </Animated.View>
        <PullArc pull={pull} held={held} refreshing={refreshing} top={arcTop} />
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
});
