import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { History } from '@/core/chat/history';
import type { OutboxItem } from '@/core/chat/outbox-queue';
import { path } from '@/core/path';
import type { ThreadDetail } from '@/core/wire/chat';
import { clearOpened, useArrival } from '@/notifications/arrival';
import { PhotoViewer } from '@/profile-setup/gallery/PhotoViewer';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { anchorIndex, type ThreadItem } from '../data/items';
import { ChatList, type ChatListHandle } from './ChatList';
import { FloatingDay, type FloatingDayHandle } from './FloatingDay';
import { Reactions } from './Reactions';
import { useThreadScope, useThreadState } from './thread-scope';
import { ThreadRow } from './ThreadRow';
import { useRows } from './use-rows';

interface ThreadMessagesProps {
  detail: ThreadDetail;
  history: History;
  unsent: readonly OutboxItem[];
  onOlder: () => void;
  onNewer: () => void;
  onSight: (messageIds: string[]) => void;
}

const pathOf = (threadId: string) => path`/chat/${threadId}`;

export function ThreadMessages({ detail, history, unsent, onOlder, onNewer, onSight }: ThreadMessagesProps) {
  const router = useRouter();
  const list = useRef<ChatListHandle>(null);
  const day = useRef<FloatingDayHandle>(null);
  const [seenThrough, setSeenThrough] = useState(0);
  const { rows, outgoing } = useRows(detail, history, unsent, seenThrough);
  const { anchorId, olderCursor, newerCursor } = history;

  const [start] = useState(() => anchorIndex(rows, anchorId));
  const [foundKey, setFoundKey] = useState<string | null>(null);
  const [startKey] = useState(() => rows[start]?.key ?? null);

  // What the member sends, or asks for, appears at the newest end: that is where they are taken.
  function toNewest() {
    if (newerCursor) router.setParams({ at: undefined });
    list.current?.toNewest();
  }
  const sent = useEffectEvent(toNewest);
  const outgoingBefore = useRef(outgoing);
  useEffect(() => {
    if (outgoing > outgoingBefore.current) sent();
    outgoingBefore.current = outgoing;
  }, [outgoing]);
  const note = useThreadState((now) => now.note);
  useEffect(() => {
    if (note) sent();
  }, [note]);

  // So does what they have tapped a notice of, wherever they were reading.
  const noticed = useArrival(({ opening }) => opening?.path === pathOf(detail.id));
  useOnceInFront(noticed, () => {
    clearOpened();
    toNewest();
  });

  function follow(inSight: ThreadItem[]) {
    const top = inSight.at(-1);
    if (top) day.current?.follow(top);
    const messages = inSight.flatMap((row) => ('m' in row ? row.m : []));
    onSight(messages.map(({ id }) => id));
    setSeenThrough((before) => Math.max(before, ...messages.map(({ sentAt }) => Date.parse(sentAt))));
  }

  return (
    <View style={styles.area}>
      <ChatList
        ref={list}
        rows={rows}
        render={(item) => (
          <ThreadRow item={item} detail={detail} foundId={item.key === foundKey ? anchorId : null} />
        )}
        start={start}
        onSettled={() => setFoundKey(startKey)}
        onOlder={() => olderCursor && onOlder()}
        onNewer={newerCursor ? onNewer : undefined}
        onMove={() => day.current?.wake()}
        onSight={follow}
      />
      <FloatingDay ref={day} />
      <Reactions messages={history.messages} />
      <WholePhoto />
    </View>
  );
}

function WholePhoto() {
  const { state } = useThreadScope();
  const photo = useThreadState((now) => now.photo);
  return <PhotoViewer url={photo} onClose={() => state.setState({ photo: null })} />;
}

const styles = StyleSheet.create({ area: { flex: 1 } });
