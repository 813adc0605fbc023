import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';

import { useTotSomeonePerson } from '@/cards/play/use-tot-someone';
import type { TapPoint } from '@/cards/Sparkle';
import { useFeed } from '@/core/deck/feed-store';
import type { ProfileCard } from '@/core/wire/discover';
import type { InterestElement } from '@/core/wire/interest';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { storeFirstLoad } from '@/shell/first-load';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { useRm } from '@/ui/motion';
import { useTabReselect } from '@/ui/tab-reselect';
import { useTheme } from '@/ui/theme';

import { useProximity } from './location/use-proximity';
import { BleedingPhoto } from './BleedingPhoto';
import { CardSheets, type CardSheet } from './CardSheets';
import { DeckBar } from './DeckBar';
import { HEADER_HEIGHT } from './DiscoverHeader';
import { DiscoverSheets, type PreferencesLevel } from './DiscoverSheets';
import { DeckEnd } from './ends/DeckEnd';
import { isAtFirst, targetAt, type FeedPlace } from './feed/feed-rows';
import { FeedList } from './feed/FeedList';
import { FeedSkeleton } from './feed/FeedSkeleton';
import { FeedCard } from './FeedCard';
import { TopBlock } from './TopBlock';
import { useCardActions } from './use-card-actions';
import { useExtras } from './use-extras';
import { useFreshDeck } from './use-fresh-deck';
import { useMoments } from './use-moments';

/** The tab where the member goes through people, one after another. */
export function Discover() {
  const { c } = useTheme();
  const rm = useRm();
  const paddingTop = Math.max(0, useSafeAreaInsets().top - 6);
  const { cards, fullBleedId, load, status, error, generation } = useFeed(
    useShallow(({ paging: _paging, stalled: _stalled, ...deck }) => deck),
  );

  const [{ top, viewport }, setArea] = useState({ top: 0, viewport: 0 });
  const [place, setPlace] = useState<FeedPlace>({ index: 0, row: 'card' });
  const [preferences, setPreferences] = useState<PreferencesLevel>(null);
  const [cardSheet, setCardSheet] = useState<CardSheet | null>(null);
  const [fanOpen, setFanOpen] = useState(false);
  const scrollY = useSharedValue(0);

  useFreshDeck(place);
  const proximity = useProximity();
  const { guard, sheet: verifySheets } = useVerifyGate();
  useMoments();
  const { actions, scenery } = useCardActions((card) => setCardSheet({ card, open: 'note' }));
  const { holdScreen, holdList, holdButton, holdName } = scenery;
  const departed = useStore(actions.state, (state) => state.departed);
  const { extras, lentBar } = useExtras(departed, cards.length);

  useTabReselect('discover', () => {
    if (scrollY.get() > 1) scenery.list()?.toPerson(0, !rm);
    else void load();
  });

  const target = targetAt(place, cards, extras);
  const totPerson = useTotSomeonePerson();
  const passedOver = useStore(actions.state, (state) => state.secondGlance?.card);
  const pictured = shotGuardOf([
    place.row === 'card' ? target : null,
    place.extra === 'tot' ? totPerson : null,
    passedOver,
  ]);
  const shotNotice = useScreenshotGuard(pictured.protect, pictured.name);

  // The photo lies behind the feed's first screen, so nothing may stand before its card.
  const head = cards.at(0);
  const bleedingId =
    head?.id === fullBleedId && !extras.some(({ after }) => after === -1) ? fullBleedId : null;
  const headerEnd = Math.round(paddingTop + HEADER_HEIGHT);
  const onlyHeader = top <= headerEnd;
  const bleedTop = onlyHeader ? 0 : top;

  const showInterest = (card: ProfileCard, element?: InterestElement, tap?: TapPoint | null) =>
    guard('interest', () => actions.interest(card, element, tap), { name: card.firstName });
  const report = (card: ProfileCard) => setCardSheet({ card, open: 'report' });
  const openPreferences = () => setPreferences('simple');

  return (
    <View
      ref={holdScreen}
      collapsable={false}
      testID="discover"
      style={[styles.fill, { paddingTop, backgroundColor: c.canvas }]}
    >
      <TopBlock
        covered={!!bleedingId && onlyHeader && isAtFirst(place)}
        proximity={proximity}
        onFilters={openPreferences}
      />
      {head && bleedingId && viewport > 0 && (
        <BleedingPhoto
          card={head}
          top={bleedTop}
          height={top + viewport - bleedTop}
          active={isAtFirst(place)}
          viewport={viewport}
          scrollY={scrollY}
          actions={actions}
        />
      )}
      <View
        style={styles.area}
        onLayout={({ nativeEvent: { layout } }) => {
          // A screen that is put away measures nothing.
          if (layout.height > 0) setArea({ top: Math.round(layout.y), viewport: Math.round(layout.height) });
        }}
      >
        <FirstLoadGate
          query={storeFirstLoad({ status, error, generation }, load)}
          skeleton={<FeedSkeleton />}
          testID="j4-feed-error"
        >
          {viewport > 0 && (
            <FeedList
              key={generation}
              ref={holdList}
              cards={cards}
              viewport={viewport}
              extras={extras}
              scrollY={scrollY}
              onPlace={setPlace}
              footer={<DeckEnd viewport={viewport} onPreferences={openPreferences} />}
              renderCard={(card, first, active) => (
                <FeedCard
                  card={card}
                  first={first}
                  active={active}
                  viewport={viewport}
                  actions={actions}
                  feedTop={top}
                  fullBleed={card.id === bleedingId}
                  onInterest={showInterest}
                  onFanChange={setFanOpen}
                  onReport={report}
                  onName={holdName}
                />
              )}
            />
          )}
        </FirstLoadGate>
      </View>
      <DeckBar
        actions={actions}
        place={place}
        target={target}
        fanOpen={fanOpen}
        shown={cards.length > 0 || !!lentBar}
        lent={lentBar}
        banners={onlyHeader ? null : { top: headerEnd, bottom: top }}
        fullBleed={!!bleedingId}
        onInterest={showInterest}
        buttonRef={holdButton}
      />
      <DiscoverSheets preferences={preferences} onPreferences={setPreferences} proximity={proximity} />
      {cardSheet && <CardSheets {...cardSheet} actions={actions} onChange={setCardSheet} />}
      {verifySheets}
      {shotNotice}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  area: { flex: 1, overflow: 'hidden' },
});
