import { router } from 'expo-router';
import type { View } from 'react-native';
import { useStore } from 'zustand';

import { PersonCard } from '@/cards/PersonCard';
import type { TapPoint } from '@/cards/Sparkle';
import { useFeed } from '@/core/deck/feed-store';
import { useHint } from '@/core/hints';
import { useMyLocation } from '@/core/location-api';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';

import type { CardActions } from './card-actions';
import { CardMotion } from './feed/CardMotion';
import { bandLine, daysSince } from './location/band-line';
import { ELEMENT_HINT } from './use-card-actions';

interface FeedCardProps {
  card: ProfileCard;
  viewport: number;
  feedTop: number;
  first: boolean;
  active: boolean;
  fullBleed: boolean;
  actions: CardActions;
  onInterest: (card: ProfileCard, element: InterestElement, tap: TapPoint | null) => void;
  onFanChange: (open: boolean) => void;
  onReport: (card: ProfileCard) => void;
  onName: (id: string, view: View | null) => void;
}

/** A person in the feed. It follows only its own part of the actions, so that no other card is drawn anew. */
export function FeedCard({
  card,
  first,
  actions,
  onInterest,
  onFanChange,
  onReport,
  onName,
  ...look
}: FeedCardProps) {
  const { lang } = useI18n();
  const { id } = card;
  const basis = useFeed((feed) => feed.basis);
  const days = daysSince(useMyLocation().data?.updatedAt);
  const hint = useHint(ELEMENT_HINT);
  const phase = useStore(actions.state, ({ phases }) => phases[id]);
  const chosen = useStore(actions.state, ({ flight }) => (flight?.cardId === id ? flight.element : null));
  const reaction = useStore(actions.state, ({ reaction }) => (reaction?.cardId === id ? reaction : null));

  return (
    <CardMotion phase={phase} onLeft={() => actions.left(id)}>
      <PersonCard
        {...look}
        card={card}
        band={bandLine(lang, card, basis, days)}
        chosen={chosen}
        coralEdge={chosen?.kind === 'prompt' ? chosen.ref : null}
        reaction={reaction}
        showElementHint={hint.show && first}
        nameRef={(view) => onName(id, view)}
        actions={{
          onElement: (element, tap) => onInterest(card, element, tap),
          onFanChange,
          onReport: () => onReport(card),
          onViewer: (index) => router.push({ pathname: '/viewer', params: { id, i: String(index) } }),
          onDetails: () => router.push({ pathname: '/person/[id]', params: { id } }),
        }}
        testID={`card-${id}`}
      />
    </CardMotion>
  );
}
