import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { flatLook } from '@/ui/looks';
import { D, E, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

import { SQUARE } from './composer-look';

interface PlusButtonProps {
  open: boolean;
  onPress: () => void;
  testID: string;
}

/** Turns into a cross while its menu is open. */
export function PlusButton({ open, onPress, testID }: PlusButtonProps) {
  const theme = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const turn = useTiming(open ? 45 : 0, { duration: open && !rm ? D.base : 0, easing: E.turn });
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return (
    <PressableScale
      testID={testID}
      accessibilityLabel={t('j5.attach.label')}
      accessibilityState={{ expanded: open }}
      onPress={onPress}
      style={[SQUARE, open ? flatLook(theme, 'inkButton', 'inkButton') : flatLook(theme, 'raised', 'edge')]}
    >
      <Animated.View style={turned}>
        <Dg name="plus" size={26} color={open ? 'onInkButton' : 'fg'} />
      </Animated.View>
    </PressableScale>
  );
}
