import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { useTheme } from '@/ui/theme';

import type { TicketLook } from './ticket-look';

export function TicketStatus({ look }: { look: TicketLook }) {
  const { t } = useI18n();
  const { c } = useTheme();
  const marks = {
    closed: { backgroundColor: c.fg3 },
    answered: { backgroundColor: c.verified },
    open: { borderWidth: 1.5, borderColor: c.fg },
  };
  return (
    <StatusPill label={t(`j7.tickets.${look}`)}>
      <View style={[{ width: 7, height: 7, borderRadius: 3.5 }, marks[look]]} />
    </StatusPill>
  );
}
