import { useState, type Ref } from 'react';
import { StyleSheet, type View } from 'react-native';
import { useStore } from 'zustand';

import { ActionBar, type LentBar } from '@/cards/ActionBar';
import { useHint } from '@/core/hints';
import type { ProfileCard } from '@/core/wire/discover';
import { OutOfReach } from '@/ui/OutOfReach';

import type { CardActions } from './card-actions';
import { isAtFirst, type FeedPlace } from './feed/feed-rows';
import { InterestArc } from './feed/InterestArc';
import { FirstHint, type Banners } from './overlays/FirstHint';
import { SecondGlanceNotice } from './overlays/SecondGlanceNotice';
import { UndoToast } from './overlays/UndoToast';

interface DeckBarProps {
  actions: CardActions;
  place: FeedPlace;
  /** While there is anybody to answer. */
  shown: boolean;
  /** Whom the bar acts on. */
  target: ProfileCard | undefined;
  lent: LentBar | null;
  fullBleed: boolean;
  banners: Banners | null;
  fanOpen: boolean;
  onInterest: (card: ProfileCard) => void;
  buttonRef: Ref<View>;
}

/** The bar under the feed, and what floats above it. */
export function DeckBar({
  actions,
  place,
  shown,
  target,
  lent,
  fullBleed,
  banners,
  fanOpen,
  onInterest,
  buttonRef,
}: DeckBarProps) {
  const { flight, undo, secondGlance, secondGlanceBusy } = useStore(actions.state);
  const hint = useHint('discover.scroll');
  const [height, setHeight] = useState(0);
  const bar = shown ? height : 0;
  const atFirst = isAtFirst(place);
  const atEnd = place.row === 'end';
  const dimmed = fanOpen || !!flight?.element;

  return (
    <>
      {shown && (
        <OutOfReach
          when={atEnd}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}
          style={atEnd && styles.unseen}
        >
          <ActionBar
            ref={buttonRef}
            mode={secondGlance || !target ? 'quiet' : dimmed ? 'dimmed' : 'default'}
            disabled={!target}
            card={place.extra === 'tot' ? lent : null}
            sparkle={fullBleed && atFirst}
            closeIcon={!!secondGlance}
            onNotNow={() => target && void actions.pass(target)}
            onInterested={() => target && !secondGlance && onInterest(target)}
          />
        </OutOfReach>
      )}
      {flight?.arc && <InterestArc {...flight.arc} dot={flight.element ? 12 : 10} />}
      {undo && (
        <UndoToast
          key={undo.card.id}
          name={undo.card.firstName}
          bottom={bar + 22}
          onUndo={actions.undoPass}
        />
      )}
      {secondGlance && (
        <SecondGlanceNotice
          key={secondGlance.card.id}
          name={secondGlance.card.firstName}
          photoUrl={secondGlance.card.photos[0]?.url ?? null}
          bottom={bar + 19}
          busy={secondGlanceBusy}
          onChange={actions.sgUndo}
          onDismiss={actions.dismissSecondGlance}
        />
      )}
      {hint.show && shown && atFirst && !undo && !secondGlance && (
        <FirstHint
          variant={fullBleed ? 'note' : 'toast'}
          banners={banners}
          bottom={bar + 22}
          onDismiss={hint.dismiss}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } });
