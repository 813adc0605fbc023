import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { DG } from '@/ui/glyphs/glyphs';
import { CardRow } from '@/ui/rows/CardRow';

import { useTickets } from './support-api';
import { ticketLook } from './ticket-look';

/** Leads to the member's tickets and says how they stand. */
export function TicketsRow({ onPress }: { onPress: () => void }) {
  const { t } = useI18n();
  const { data, isError } = useTickets();

  const standing = () => {
    if (isError) return t('j7.u.help.ticketsError');
    if (!data) return undefined;
    if (!data.length) return t('j7.u.help.noTickets');
    const count = (look: string) => data.filter((ticket) => ticketLook(ticket) === look).length;
    return t('j7.help.counts', { open: count('open'), answered: count('answered') });
  };

  return (
    <CardRow
      index={0}
      minHeight={62}
      lead={<IconTile icon={DG.ticket} />}
      title={t('j7.help.myTickets')}
      sub={standing()}
      onPress={onPress}
      testID="help-tickets"
    />
  );
}
