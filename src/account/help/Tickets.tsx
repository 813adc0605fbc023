import { router } from 'expo-router';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { SupportTicket } from '@/core/wire/support';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeDestination } from '@/notifications/use-notice-destination';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { riseItem, useRm } from '@/ui/motion';
import { PageScreen } from '@/ui/page-scaffolds';
import { EmptyState } from '@/ui/states/EmptyState';
import { useNow } from '@/ui/use-now';

import { useReceipt } from './receipts';
import { SentBanner } from './SentBanner';
import { newestFirst, useTickets } from './support-api';
import { TicketRow } from './TicketRow';

/** The member's tickets, newest first. */
export function Tickets() {
  const { t } = useI18n();
  const query = useTickets();
  const receipt = useReceipt('member');
  useNoticeDestination('/help/tickets', query.data ? 'ready' : 'loading');

  return (
    <PageScreen
      title={t('j7.tickets.title')}
      testID="tickets"
      end={
        <IconButton
          icon={DG.plus}
          label={t('j7.help.newTicket')}
          hang="end"
          onPress={() => router.push({ pathname: '/help/tickets/new', params: { source: 'help' } })}
          testID="tickets-new"
        />
      }
    >
      {receipt && (
        <SentBanner
          key={receipt.ref}
          text={t('j7.tickets.received', { ref: receipt.ref, hours: receipt.slaHours })}
        />
      )}
      <FirstLoadGate query={query} skeleton={<Skeleton />} ownRefusal>
        {query.data ? (
          <TicketList tickets={query.data} freshId={receipt?.id} />
        ) : (
          <EmptyState
            message={t('j7.u.tickets.error')}
            action={{
              label: t('common.retry'),
              onPress: () => void query.refetch(),
              testID: 'tickets-retry',
            }}
          />
        )}
      </FirstLoadGate>
    </PageScreen>
  );
}

function TicketList({ tickets, freshId }: { tickets: SupportTicket[]; freshId: string | undefined }) {
  const { t } = useI18n();
  const rm = useRm();
  const now = useNow();
  if (!tickets.length) {
    return (
      <View style={{ paddingVertical: 32 }}>
        <EmptyState message={t('j7.u.tickets.empty')} />
      </View>
    );
  }
  return (
    <View>
      {newestFirst(tickets).map((ticket, index) => (
        <Animated.View key={ticket.id} entering={riseItem(rm, index)}>
          <TicketRow
            ticket={ticket}
            now={now}
            fresh={ticket.id === freshId}
            last={index === tickets.length - 1}
            onPress={() => router.push({ pathname: '/help/tickets/[id]', params: { id: ticket.id } })}
          />
        </Animated.View>
      ))}
    </View>
  );
}

const Skeleton = () => (
  <SkeletonGroup>
    <View style={{ gap: 12 }}>
      {[0, 1, 2].map((row) => (
        <SkeletonBox key={row} width="100%" height={72} radius={18} />
      ))}
    </View>
  </SkeletonGroup>
);
