import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { REACTIONS, type ElementReaction } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import { D, E, RM_FADE, stagger, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { fanShadow, useTheme } from '@/ui/theme';

const SIZE = 44;

/** From the answer's bottom edge up, and from the card's end edge in. */
const PLACES: Record<ElementReaction, { rise: number; end: number }> = {
  noticed: { rise: 56, end: 4 },
  curious: { rise: 62, end: 42 },
  warm: { rise: 78, end: 76 },
  laugh: { rise: 104, end: 104 },
  agree: { rise: 138, end: 122 },
  thanks: { rise: 174, end: 128 },
};

/** The room that a fan needs above its foot. */
export const FAN_HEIGHT = PLACES.thanks.rise + SIZE + 8;

export interface FanAnchor {
  /** Of the answer that the fan belongs to. */
  key: string;
  /** The fan's foot, in the box that the fan covers. */
  bottom: number;
}

interface ReactionFanProps {
  anchor: FanAnchor;
  onPick: (reaction: ElementReaction) => void;
  onClose: () => void;
}

export function ReactionFan({ anchor, onPick, onClose }: ReactionFanProps) {
  const { t } = useI18n();
  return (
    <View accessibilityViewIsModal style={StyleSheet.absoluteFill}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('common.close')}
        onPress={onClose}
        style={StyleSheet.absoluteFill}
      />
      {REACTIONS.map((kind, index) => (
        <FanButton key={kind} kind={kind} index={index} bottom={anchor.bottom} onPick={onPick} />
      ))}
    </View>
  );
}

interface FanButtonProps extends Pick<ReactionFanProps, 'onPick'> {
  kind: ElementReaction;
  index: number;
  bottom: number;
}

function FanButton({ kind, index, bottom, onPick }: FanButtonProps) {
  const { c } = useTheme();
  const { t, isRTL } = useI18n();
  const rm = useRm();
  const { rise, end } = PLACES[kind];

  const progress = useSharedValue(0);
  useEffect(() => {
    const spread = withTiming(1, { duration: rm ? RM_FADE : D.base, easing: E.turn });
    progress.set(withDelay(rm ? 0 : stagger(index), spread));
  }, [rm, index, progress]);
  const spreading = useAnimatedStyle(() => {
    const left = rm ? 0 : 1 - progress.get();
    return {
      opacity: progress.get(),
      transform: [
        { translateX: left * (isRTL ? -end : end) },
        { translateY: left * rise },
        { scale: 1 - 0.4 * left },
      ],
    };
  });

  return (
    <Animated.View style={[{ position: 'absolute', top: bottom - rise - SIZE, end }, spreading]}>
      <PressableScale
        accessibilityLabel={t(`j4.reaction.${kind}`)}
        onPress={() => {
          feedback('select');
          onPick(kind);
        }}
        testID={`reaction-${kind}`}
        style={[styles.button, fanShadow, { backgroundColor: c.overlay, borderColor: c.edge }]}
      >
        <ReactionGlyph kind={kind} coralDot={kind === 'warm'} />
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
