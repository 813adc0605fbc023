import {
  createContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactElement,
  type Ref,
} from 'react';
import { StyleSheet, type View, type VirtualizedList } from 'react-native';

import { VirtualList } from '@/platform/view/virtual-list';
import { SMALL_BATCHES } from '@/ui/lists/batches';
import { useKeepPlace } from '@/ui/lists/use-keep-place';
import { useRm } from '@/ui/motion';

/** An end is near within this many heights of the list. Older pages are to be there before they are looked for. */
const NEAR = { newer: 0.3, older: 2 };
/** From here on the member has left the newest row. */
const AWAY = 40;
/** Around a part that is shown whole. */
const MARGIN = 8;
const JUMP_TRIES = 9;
const JUMP_CHECK_MS = 80;

export interface ChatListHandle {
  toNewest(): void;
}

interface ChatListProps<T> {
  /** Newest first. */
  rows: readonly T[];
  render: (row: T) => ReactElement;
  /** Opens with this row in the middle, −1 at the newest. Read once: another jump needs another `key`. */
  start: number;
  /** The row of `start` is in its place; until then the list is transparent. */
  onSettled: () => void;
  onOlder: () => void;
  /** Only while newer pages are missing. */
  onNewer?: () => void;
  /** The list is moving, away from its newest row. */
  onMove: () => void;
  /** The rows that the member sees, the highest last. Read once. */
  onSight: (rows: T[]) => void;
  ref?: Ref<ChatListHandle>;
}

/** Scrolls until this part of a row is in sight whole, or as much as fits from its top. */
export const ShowWhole = createContext<(part: View) => void>(() => {});

/** What the types of the list leave out. */
type Scroller = { getNativeScrollRef: () => View | null };

const keyOf = (row: { key: string }) => row.key;
const itemAt = <T,>(rows: readonly T[], index: number) => rows[index];
const count = (rows: readonly unknown[]) => rows.length;

/** Inverted: it opens at the newest row and grows upwards. It can jump only among the rows it opens with. */
export function ChatList<T extends { key: string }>(props: ChatListProps<T>) {
  const { rows, render, start, onSettled, onOlder, onNewer, onMove, onSight, ref } = props;
  const list = useRef<VirtualizedList<T>>(null);
  const failed = useRef(false);
  const [first] = useState(start);
  const [settled, setSettled] = useState(first < 0);
  // Also false after a jump that moves nothing: the list waits for the scrolling that keeping its place would bring.
  const [away, setAway] = useState(false);
  const inSight = useRef<{ rows: T[]; visible: boolean }>({ rows: [], visible: first < 0 });

  const rm = useRm();
  const scrolledTo = useRef(0);
  function showWhole(part: View) {
    const port = (list.current?.getScrollRef() as Scroller | null | undefined)?.getNativeScrollRef();
    port?.measureInWindow((_x, top, _width, room) =>
      part.measureInWindow((_x, partTop, _width, height) => {
        const above = top + MARGIN - partTop;
        const below = partTop + height + MARGIN - top - room;
        const up = above > 0 ? above : -Math.max(0, Math.min(below, -above));
        if (up) list.current?.scrollToOffset({ offset: scrolledTo.current + up, animated: !rm });
      }),
    );
  }

  const [jump, setJump] = useState<object>();
  const keepPlace = useKeepPlace(jump);

  useImperativeHandle(ref, () => ({
    toNewest() {
      setJump({});
      list.current?.scrollToOffset({ offset: 0, animated: false });
    },
  }));

  const settle = useEffectEvent(() => {
    setSettled(true);
    onSettled();
    inSight.current.visible = true;
    onSight(inSight.current.rows);
  });
  useEffect(() => {
    if (first < 0) return;
    let tries = 0;
    let timer: ReturnType<typeof setTimeout>;
    function jump() {
      tries += 1;
      failed.current = false;
      list.current?.scrollToIndex({ index: first, viewPosition: 0.5, animated: false });
      timer = setTimeout(() => (failed.current && tries < JUMP_TRIES ? jump() : settle()), JUMP_CHECK_MS);
    }
    const frame = requestAnimationFrame(jump);
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [first]);

  function look(rows: T[]) {
    inSight.current.rows = rows;
    if (inSight.current.visible) onSight(rows);
  }

  function scrolled(offset: number, height: number) {
    scrolledTo.current = offset;
    setAway(offset > AWAY);
    if (!settled) return;
    if (offset > AWAY) onMove();
    if (offset < height * NEAR.newer) onNewer?.();
  }

  return (
    <ShowWhole value={showWhole}>
      <VirtualList<T>
        ref={list}
        testID={first < 0 ? 'j5-thread-list' : 'j5-thread-list-at'}
        inverted
        data={rows}
        getItem={itemAt}
        getItemCount={count}
        keyExtractor={keyOf}
        renderItem={({ item }) => render(item)}
        // More than a page of messages: newer ones put in front must all be drawn, or the list loses its place.
        initialNumToRender={first < 0 ? 14 : Math.max(64, first + 12)}
        windowSize={11}
        // Not after a jump, where whole pages are put in front.
        {...(first < 0 && SMALL_BATCHES)}
        // At the newest row a new one pushes the others up; further up, or before a gap, they keep their place.
        maintainVisibleContentPosition={away || onNewer ? keepPlace : undefined}
        onScroll={({ nativeEvent }) =>
          scrolled(nativeEvent.contentOffset.y, nativeEvent.layoutMeasurement.height)
        }
        scrollEventThrottle={16}
        onViewableItemsChanged={({ viewableItems }) => look(viewableItems.map(({ item }) => item))}
        onEndReached={onOlder}
        onEndReachedThreshold={NEAR.older}
        onScrollToIndexFailed={() => (failed.current = true)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        style={[styles.list, !settled && styles.unseen]}
      />
    </ShowWhole>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingVertical: 6 },
  unseen: { opacity: 0 },
});
