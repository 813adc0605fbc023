import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { DownChevron } from '../glyphs/small-glyphs';
import { tileLook } from '../looks';
import { D, E, RM_FADE, useRm } from '../motion';
import { PressableScale } from '../PressableScale';
import { useTheme } from '../theme';
import { Txt } from '../Txt';
import { useTiming } from '../use-timing';

interface AccordionProps {
  title: string;
  children: ReactNode;
  /** With it the owner says what is open; without it the accordion does. */
  open?: boolean;
  onToggle?: () => void;
  testID?: string;
}

export function Accordion({ title, children, open, onToggle, testID }: AccordionProps) {
  const theme = useTheme();
  const rm = useRm();
  const [ownOpen, setOwnOpen] = useState(false);
  const expanded = open ?? ownOpen;

  const turn = useTiming(expanded ? 1 : 0, { duration: rm ? 0 : D.base, easing: E.move });
  const chevron = useAnimatedStyle(() => ({ transform: [{ rotate: `${180 * turn.get()}deg` }] }));

  return (
    <View style={[styles.card, tileLook(theme)]}>
      <PressableScale
        accessibilityLabel={title}
        accessibilityState={{ expanded }}
        onPress={onToggle ?? (() => setOwnOpen(!ownOpen))}
        testID={testID}
        style={styles.header}
      >
        <Txt v="rowLabel" style={styles.title}>
          {title}
        </Txt>
        <Animated.View style={chevron}>
          <DownChevron />
        </Animated.View>
      </PressableScale>
      {expanded && <AccordionBody>{children}</AccordionBody>}
    </View>
  );
}

function AccordionBody({ children }: { children: ReactNode }) {
  const rm = useRm();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withTiming(1, { duration: rm ? RM_FADE : D.base, easing: E.turn }));
  }, [rm, progress]);
  const unfold = useAnimatedStyle(() => {
    const p = progress.get();
    return {
      opacity: p,
      transform: rm ? [] : [{ translateY: -6 * (1 - p) }, { scaleY: 0.6 + 0.4 * p }],
    };
  });
  return <Animated.View style={[styles.body, unfold]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingVertical: 10,
    paddingHorizontal: 14,
  },
  title: { flex: 1 },
  body: { paddingHorizontal: 14, paddingBottom: 14, transformOrigin: 'top' },
});
