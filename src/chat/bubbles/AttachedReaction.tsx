import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import type { ElementReaction } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { ReactionGlyph } from '@/ui/glyphs/small-glyphs';
import { labelled } from '@/ui/labelled';
import { flatLook } from '@/ui/looks';
import { D, fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';

/** Hangs from the bubble above it; `own` is the bubble's. */
export function AttachedReaction({ reaction, own }: { reaction: ElementReaction; own: boolean }) {
  const theme = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const side = useSide();
  return (
    <Animated.View
      {...labelled('image', t(`j5.reaction.${reaction}`))}
      entering={fadeIn(false, { duration: rm ? D.retract : D.fast })}
      style={[styles.badge, flatLook(theme, 'raised', 'edge'), { alignSelf: own ? side.mine : side.theirs }]}
    >
      <ReactionGlyph kind={reaction} size={16} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  badge: {
    width: 28,
    height: 28,
    marginTop: -8,
    marginHorizontal: 10,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
