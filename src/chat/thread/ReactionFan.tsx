import { useEffect } from 'react';
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { REACTIONS, type ElementReaction } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { useHardwareBack } from '@/shell/use-hardware-back';
import { feedback } from '@/ui/feedback';
import { ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import { layoutAnimation } from '@/ui/layout-animation';
import { D, E, fadeIn, stagger, useRm } from '@/ui/motion';
import { Portal } from '@/ui/overlay/portal';
import { PressableScale } from '@/ui/PressableScale';
import { fanShadow, useTheme } from '@/ui/theme';

import { fanOrigin, OFFSETS, SPOT, type Box } from './fan-layout';

interface ReactionFanProps {
  anchor: Box;
  mine: string | undefined;
  /** Null takes the member's reaction back. */
  onPick: (reaction: ElementReaction | null) => void;
  onClose: () => void;
}

function flyOut(i: number, rtl: boolean) {
  const [dx, dy] = OFFSETS[i];
  return layoutAnimation(
    { opacity: 0, transform: [{ translateX: rtl ? dx : -dx }, { translateY: -dy }, { scale: 0.6 }] },
    { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }] },
    { easing: E.turn, duration: D.base, delay: stagger(i) },
  );
}

export function ReactionFan({ anchor, mine, onPick, onClose }: ReactionFanProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  const rm = useRm();
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const origin = fanOrigin(anchor, { width, top, rtl: isRTL });
  useHardwareBack(onClose);
  useEffect(() => feedback('reactionOpen'), []);

  return (
    <Portal modal>
      <Pressable
        aria-hidden
        accessible={false}
        tabIndex={-1}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
      {REACTIONS.map((reaction, i) => {
        const selected = reaction === mine;
        return (
          <Animated.View
            key={reaction}
            entering={rm ? fadeIn(rm) : flyOut(i, isRTL)}
            style={{
              position: 'absolute',
              start: origin.start + OFFSETS[i][0],
              top: origin.top + OFFSETS[i][1],
            }}
          >
            <PressableScale
              testID={`j5-react-${reaction}`}
              accessibilityLabel={t(`j5.reaction.${reaction}`)}
              accessibilityState={{ selected }}
              onPress={() => {
                feedback('reactionPick');
                onPick(selected ? null : reaction);
              }}
              style={[
                styles.spot,
                fanShadow,
                {
                  backgroundColor: c.overlay,
                  borderWidth: selected ? 1.5 : 1,
                  borderColor: selected ? c.fg : c.edge,
                },
              ]}
            >
              <ReactionGlyph kind={reaction} />
            </PressableScale>
          </Animated.View>
        );
      })}
    </Portal>
  );
}

const styles = StyleSheet.create({
  spot: { width: SPOT, height: SPOT, borderRadius: SPOT / 2, alignItems: 'center', justifyContent: 'center' },
});
