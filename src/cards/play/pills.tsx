import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import Animated from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { StatusPill } from '@/ui/atoms/StatusPill';
import type { GlyphComponent } from '@/ui/Icon';
import { fadeIn, useRm } from '@/ui/motion';
import { Txt } from '@/ui/Txt';

function Pill({ kind, icon, delay }: { kind: 'focus' | 'birthday'; icon: GlyphComponent; delay: number }) {
  const { t } = useI18n();
  const rm = useRm();
  return (
    // Beside a short name it stands in that line, else in one of its own, which the next mustn't touch.
    <Animated.View entering={fadeIn(rm, { delay })} testID={`j8-pill-${kind}`} style={{ marginVertical: 4 }}>
      <StatusPill kind="icon" icon={icon} label={t(`j8.pill.${kind}`)} style={{ paddingHorizontal: 10 }} />
    </Animated.View>
  );
}

export const FocusPill = ({ delay = 0 }) => <Pill kind="focus" icon={StarIcon} delay={delay} />;

export const BirthdayPill = ({ delay = 340 }) => <Pill kind="birthday" icon={CakeIcon} delay={delay} />;

/** Under the member's own card, while their birthday pill shows. */
export function BirthdayPillFoot() {
  const { t } = useI18n();
  return (
    <Txt v="meta" color="fg3" align="center">
      {t('j8.pill.ownFoot')}
    </Txt>
  );
}
