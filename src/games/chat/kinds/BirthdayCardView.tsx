import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';

import { WishArc } from '../kit/arcs';
import { designIcon } from '../kit/icons';
import { Written } from '../kit/lines';

interface BirthdayCardViewProps {
  design: string;
  text: string;
  mine: boolean;
  /** The sender's first name. */
  from: string;
}

export function BirthdayCardView({ design, text, mine, from }: BirthdayCardViewProps) {
  const { t, lang } = useI18n();
  const side = useSide();
  return (
    <Card
      edged
      testID="j5-birthday-card"
      style={{ width: 240, alignItems: 'center', alignSelf: mine ? side.mine : side.theirs }}
    >
      <WishArc />
      <Icon as={designIcon(design)} size={22} color="fg2" />
      <Written size={15} align="center">
        {lang === 'fa' ? `«${text}»` : `“${text}”`}
      </Written>
      <Txt v="caption" color="fg3" align="center">
        {t('j5.bday.from', { name: from })}
      </Txt>
    </Card>
  );
}
