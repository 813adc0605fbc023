import { memo, useState, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';

import type { ProfileCard } from '@/core/wire/discover';
import { snapRow } from '@/platform/media/snap';

export type RenderCard = (card: ProfileCard, first: boolean, active: boolean) => ReactNode;

interface RowProps {
  id: string;
  viewport: number;
  /** What the list reckons with. */
  height: number;
  /** The row on screen. A screen reader gets no other, or the bar would lie behind the whole deck. */
  active: boolean;
  measured: (id: string, height: number) => void;
}

// Rows measure from their first drawing on: a browser ignores an onLayout that comes later.
const heightOf = ({ nativeEvent }: LayoutChangeEvent) => Math.round(nativeEvent.layout.height);

interface CardRowProps extends RowProps {
  card: ProfileCard;
  cardIndex: number;
  drawn: boolean;
  renderCard: RenderCard;
}

/** The compiler doesn't look into a list: without `memo` every row would be drawn anew with each. */
export const CardRow = memo(function CardRow({
  id,
  viewport,
  height,
  active,
  measured,
  card,
  cardIndex,
  drawn,
  renderCard,
}: CardRowProps) {
  const first = cardIndex === 0;
  const content = drawn && renderCard(card, first, active);
  return (
    <View
      collapsable={false}
      aria-hidden={!active}
      // A screen that is put away measures nothing.
      onLayout={(event) => heightOf(event) > 0 && measured(id, heightOf(event))}
      style={[drawn ? { minHeight: viewport } : { height }, snapRow(active, height - viewport)]}
    >
      {content}
    </View>
  );
});

/** An extra or the end: drawn once the member has come near, in the middle of its page. */
export const PageRow = memo(function PageRow({
  id,
  viewport,
  height,
  active,
  measured,
  near,
  children,
}: RowProps & { near: boolean; children: ReactNode }) {
  const [met, setMet] = useState(near);
  if (near && !met) setMet(true);
  return (
    <View
      collapsable={false}
      aria-hidden={!active}
      style={[styles.page, { minHeight: Math.min(viewport, height) }, snapRow(active, height - viewport)]}
    >
      <View onLayout={(event) => event.nativeEvent.layout.width > 0 && measured(id, heightOf(event))}>
        {met && children}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({ page: { justifyContent: 'center' } });
