import { StyleSheet, View } from 'react-native';
import { interpolate, useDerivedValue, type SharedValue } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { FullBleedCard } from '@/cards/FullBleedCard';
import type { ProfileCard } from '@/core/wire/discover';

import type { CardActions } from './card-actions';
import { CardMotion } from './feed/CardMotion';

/** Even a card with nothing but its photo goes on this far below it. */
const SHORTEST_REST = 24;

interface BleedingPhotoProps {
  card: ProfileCard;
  top: number;
  /** More than the viewport where the photo covers the header. */
  height: number;
  viewport: number;
  /** Its card is the one on screen. */
  active: boolean;
  scrollY: SharedValue<number>;
  actions: CardActions;
}

/** The first person's photo behind the feed. It comes, scrolls and goes with its card. */
export function BleedingPhoto({ card, top, height, viewport, active, scrollY, actions }: BleedingPhotoProps) {
  const phase = useStore(actions.state, ({ phases }) => phases[card.id]);
  // Once out of the feed it hurries, to be off the header before the next person stands.
  const offset = useDerivedValue(() =>
    interpolate(scrollY.get(), [0, viewport, viewport + SHORTEST_REST], [0, viewport, height], 'clamp'),
  );
  return (
    <View aria-hidden={!active} style={[StyleSheet.absoluteFill, styles.untouched]}>
      <CardMotion phase={phase} style={StyleSheet.absoluteFill}>
        <FullBleedCard card={card} top={top} height={height} scrollY={offset} />
      </CardMotion>
    </View>
  );
}

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
