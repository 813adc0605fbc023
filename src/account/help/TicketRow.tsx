import { StyleSheet, View } from 'react-native';

import type { SupportTicket } from '@/core/wire/support';
import { firstStrong } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { longDate } from '@/ui/format-time';
import { DG } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Pressed } from '@/ui/rows/Pressed';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { ticketLook } from './ticket-look';
import { TicketStatus } from './TicketStatus';
import { topicName } from './topics';

const JUST_NOW_MS = 3_600_000;

interface TicketRowProps {
  ticket: SupportTicket;
  now: number;
  /** It was sent a moment ago. */
  fresh: boolean;
  last: boolean;
  onPress: () => void;
}

export function TicketRow({ ticket, now, fresh, last, onPress }: TicketRowProps) {
  const { t, lang } = useI18n();
  const { c } = useTheme();
  const look = ticketLook(ticket);
  const recent = now - Date.parse(ticket.createdAt) < JUST_NOW_MS;
  const when = recent ? t('j7.tickets.justNow') : longDate(ticket.createdAt, lang, { year: false });
  return (
    <Pressed
      minHeight={93}
      pad={[10, 14]}
      last={last || fresh}
      label={listed(lang, ticket.subject, t(`j7.tickets.${look}`))}
      onPress={onPress}
      testID={`ticket-${ticket.id}`}
      style={fresh && { borderRadius: 14, backgroundColor: c.fill }}
    >
      <IconTile icon={DG.ticket} />
      <View style={styles.texts}>
        <Txt v="rowLabelStrong" numberOfLines={1} writing={firstStrong(ticket.subject) ?? undefined}>
          {ticket.subject}
        </Txt>
        <View style={styles.facts}>
          <TicketStatus look={look} />
          <Txt v="meta" color="fg3" numberOfLines={1} style={styles.about}>
            {`${t(topicName(ticket.topic))} · ${when}`}
          </Txt>
        </View>
      </View>
      <RowChevron />
    </Pressed>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 8 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  about: { flexShrink: 1 },
});
