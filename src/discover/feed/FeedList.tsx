import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import type { ProfileCard } from '@/core/wire/discover';
import { snapList, snapRow, takeWheel } from '@/platform/media/snap';
import { useKeepPlace } from '@/ui/lists/use-keep-place';
import { useRm } from '@/ui/motion';

import {
  edgesOf,
  placeOf,
  rowAt,
  rowFor,
  rowsOf,
  showsHead,
  stopsOf,
  type Extra,
  type FeedPlace,
} from './feed-rows';
import { CardRow, PageRow, type RenderCard } from './FeedRow';
import { useCurrentRow } from './use-current-row';
import { useDrawnRows } from './use-drawn-rows';
import { useRowInPlace } from './use-row-in-place';

/** A move made together with a change of the cards is drawn with it, and counts in the new deck. */
export interface FeedHandle {
  toPerson: (index: number, animated?: boolean) => void;
  /** After an exit: to whoever stands at this index now, or to an extra that has come to the head. */
  toNext: (index: number) => void;
}

interface FeedListProps {
  cards: readonly ProfileCard[];
  viewport: number;
  renderCard: RenderCard;
  extras: readonly Extra[];
  footer: ReactNode;
  onPlace: (place: FeedPlace) => void;
  scrollY: SharedValue<number>;
  ref?: Ref<FeedHandle>;
}

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Rows either way that have a box of their own; those beyond share one. */
const BOXES = 8;

/**
 * One person after another. Only the rows around the current one are drawn; the others leave
 * boxes of their height, so nothing moves when cards come or go.
 */
export function FeedList({
  cards,
  viewport,
  renderCard,
  extras,
  footer,
  onPlace,
  scrollY,
  ref,
}: FeedListProps) {
  const rm = useRm();
  const list = useRef<Animated.ScrollView>(null);
  const awaitsHead = useRef(false);
  const dragBeganIn = useRef(0);
  const [heights, setHeights] = useState<Record<string, number>>({});
  const measured = (key: string, height: number) =>
    setHeights((all) => (all[key] === height ? all : { ...all, [key]: height }));

  const rows = rowsOf(cards, extras);
  const keys = rows.map(({ key }) => key);
  const edges = edgesOf(rows, heights, viewport);

  const { current, jump, scrolledTo, jumpTo } = useCurrentRow(rows, edges);
  const { key, cardIndex } = rows[current];
  const drawn = useDrawnRows(rows, current, !jump);

  // At once: the bar acts on whoever was reported last.
  const report = useEffectEvent(() => onPlace(placeOf(rows[current], cards.length)));
  useLayoutEffect(() => report(), [key, cardIndex]);

  // Shared, not captured: a scroll handler registered anew for every row lets memory grow.
  const layout = useSharedValue({ edges, keys });
  const shown = useSharedValue(current);
  useLayoutEffect(() => layout.set({ edges, keys }), [layout, edges, keys]);
  useLayoutEffect(() => shown.set(current), [shown, current]);
  const onScroll = useAnimatedScrollHandler(({ contentOffset: { y } }) => {
    scrollY.set(y);
    const row = rowAt(layout.get().edges, y + viewport / 2);
    if (row === shown.get()) return;
    shown.set(row);
    scheduleOnRN(scrolledTo, layout.get().keys[row], row);
  });
  useEffect(() => () => scrollY.set(0), [scrollY]);

  function go(row: number, animated = false) {
    if (animated) list.current?.scrollTo({ y: edges[row], animated });
    else jumpTo({ key: keys[row], row });
  }

  const keepPlace = useKeepPlace(jump);
  const onLayout = useRowInPlace(list, scrollY, { key, top: edges[current], jump });

  const headShows = showsHead(rows, edges);
  useImperativeHandle(ref, () => ({
    toPerson(person, animated) {
      if (animated) go(rowFor({ person }, rows, edges), true);
      else jumpTo({ person });
    },
    toNext(person) {
      awaitsHead.current = person === 0;
      jumpTo({ person, orHead: person === 0 });
    },
  }));
  const toHead = useEffectEvent(() => {
    if (awaitsHead.current && headShows && cardIndex <= 0) go(0);
    awaitsHead.current = false;
  });
  useEffect(() => toHead(), [headShows]);

  function beginDrag({ nativeEvent }: ScrollEvent) {
    dragBeganIn.current = rowAt(edges, nativeEvent.contentOffset.y + 1);
  }

  /** A fling that ends inside another row shows that row from its top. */
  function endFling({ nativeEvent }: ScrollEvent) {
    const { y } = nativeEvent.contentOffset;
    const row = rowAt(edges, y + 1);
    if (row !== dragBeganIn.current && row < rows.length - 1 && y > edges[row] + 1) go(row, !rm);
    dragBeganIn.current = row;
  }

  // At a row's edge a notch of the wheel leads on to the next row.
  const turnWheel = useEffectEvent((down: boolean) => {
    const y = scrollY.get();
    const atEdge = down ? y + viewport >= edges[current + 1] - 1 : y <= edges[current] + 1;
    if (atEdge) go(down ? rowAt(edges, edges[current + 1]) : rowAt(edges, edges[current] - 1), !rm);
    return atEdge;
  });
  useEffect(() => takeWheel(list.current, (down) => turnWheel(down)), []);

  const [from, to] = [Math.max(0, current - BOXES), Math.min(rows.length, current + BOXES + 1)];
  const snapping = snapList(() => stopsOf(edges, viewport));

  return (
    <Animated.ScrollView
      {...snapping}
      ref={list}
      testID="feed"
      showsVerticalScrollIndicator={false}
      maintainVisibleContentPosition={keepPlace}
      scrollEventThrottle={1}
      onLayout={onLayout}
      onScroll={onScroll}
      onScrollBeginDrag={beginDrag}
      onMomentumScrollEnd={endFling}
    >
      {from > 0 && (
        <View collapsable={false} style={[{ height: edges[from] }, snapRow(false, edges[from] - viewport)]} />
      )}
      {rows.slice(from, to).map(({ key, cardIndex, card, extra }, n) => {
        const row = from + n;
        const box = {
          id: key,
          viewport,
          height: edges[row + 1] - edges[row],
          active: row === current,
          measured,
        };
        if (card)
          return (
            <CardRow
              key={key}
              {...box}
              card={card}
              cardIndex={cardIndex}
              renderCard={renderCard}
              drawn={drawn.includes(key)}
            />
          );
        // The end waits until it is seen, so that its drawing plays to someone.
        return (
          <PageRow key={key} {...box} near={Math.abs(row - current) <= (extra ? 1 : 0)}>
            {extra ? extra.node : footer}
          </PageRow>
        );
      })}
      {to < rows.length && <View collapsable={false} style={{ height: edges[rows.length] - edges[to] }} />}
    </Animated.ScrollView>
  );
}
