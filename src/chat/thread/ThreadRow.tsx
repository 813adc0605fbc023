import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { ThreadDetail } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { Flash } from '@/ui/accents/Flash';
import { receivedEnter, sendEnter } from '@/ui/bubbles/bubble-look';
import { SystemLine } from '@/ui/bubbles/SystemLine';
import { NewsView } from '@/ui/live';
import { useRm } from '@/ui/motion';

import { DayPill } from '../bubbles/DayPill';
import { OpeningMoveCard } from '../bubbles/OpeningMoveCard';
import { OutboxBubble } from '../bubbles/OutboxBubble';
import { PendingBubble } from '../bubbles/PendingBubble';
import { TypingBubble } from '../bubbles/TypingBubble';
import { callLine } from '../calls/call-line';
import type { ThreadItem } from '../data/items';
import { GameRow } from './games';
import { MessageRow } from './MessageRow';
import {
  BlockedNotice,
  BotherNotice,
  EndedLine,
  GapRow,
  IntroTile,
  LockNotice,
  ReceiptsHint,
  TipNotice,
} from './notices';
import { ToneNotice } from './ToneNotice';

interface RowProps {
  item: ThreadItem;
  detail: ThreadDetail;
  /** The member has jumped to this row's message. */
  foundId: string | null;
}

function entranceOf(item: ThreadItem, rm: boolean) {
  if (item.kind === 'outbox' || item.kind === 'pending') return sendEnter(rm);
  if (item.kind === 'typing' || (item.kind === 'message' && item.arrived)) return receivedEnter(rm);
  return undefined;
}

/** A new row moves all the others up, and the list then asks for each of them again. */
export const ThreadRow = memo(function ThreadRow({ item, detail, foundId }: RowProps) {
  const rm = useRm();
  // Chosen once: the entrance goes on when the service's copy takes the place of a sent message.
  const [entering] = useState(() => entranceOf(item, rm));
  const [Entrance] = useState(() => (item.kind === 'message' && item.arrived ? NewsView : Animated.View));
  const content = useContent(item, detail);
  return (
    <View testID={foundId ? `j5-thread-at-${foundId}` : undefined} style={styles.row}>
      {entering ? <Entrance entering={entering}>{content}</Entrance> : content}
      {foundId && <Flash run radius={14} />}
    </View>
  );
});

function useContent(item: ThreadItem, detail: ThreadDetail) {
  const { lang } = useI18n();
  const name = detail.peer.firstName ?? '';
  switch (item.kind) {
    case 'message':
      return <MessageRow m={item.m} own={item.own} status={item.status} />;
    case 'opening':
      return <OpeningMoveCard name={name} body={item.m.body} />;
    case 'call':
      return <SystemLine dot text={callLine(item.m, name, lang)} testID={`j5-call-line-${item.m.id}`} />;
    case 'game':
      return <GameRow m={item.m} />;
    case 'outbox':
      return <OutboxBubble item={item.item} />;
    case 'pending':
      return <PendingBubble item={item.item} />;
    case 'typing':
      return <TypingBubble name={name} />;
    case 'day':
      return <DayPill at={item.at} />;
    case 'intro':
      return <IntroTile />;
    case 'gap':
      return <GapRow />;
    case 'receipts':
      return <ReceiptsHint />;
    case 'bother':
      return <BotherNotice messageId={item.m.id} peerId={detail.peer.id} />;
    case 'tip':
      return <TipNotice />;
    case 'tone':
      return <ToneNotice item={item.item} />;
    case 'note':
      return <LockNotice note={item.note} detail={detail} />;
    case 'ended':
      return <EndedLine />;
    case 'blocked':
      return <BlockedNotice />;
  }
}

const styles = StyleSheet.create({ row: { marginHorizontal: 10, paddingHorizontal: 6, paddingVertical: 4 } });
