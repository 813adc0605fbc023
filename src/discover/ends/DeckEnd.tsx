import { useState } from 'react';
import { View } from 'react-native';

import { FeedEndGameCard, useFeedEndGameReady } from '@/cards/play/FeedEndGameCard';
import { track } from '@/core/telemetry/analytics';
import { useI18n } from '@/i18n/use-i18n';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { EmptyState } from '@/ui/states/EmptyState';

import { useFeed } from '@/core/deck/feed-store';
import { FeedSkeleton } from '../feed/FeedSkeleton';
import { keptSee, resetInput, widenedInput } from '../preferences/filters-model';
import { useSaveFilters } from '../preferences/use-own-filters';
import { CafeScene } from './CafeScene';
import { DayLimitState } from './DayLimit';
import { ExpansionCard } from './ExpansionCard';
import { SlidersScene } from './SlidersScene';

interface DeckEndProps {
  viewport: number;
  onPreferences: () => void;
}

/** The page after the last card: why nobody comes, or that they are still on their way. */
export function DeckEnd({ viewport, onPreferences }: DeckEndProps) {
  const { t } = useI18n();
  const end = useFeed((feed) => feed.end);
  const expansion = useFeed((feed) => feed.expansion);
  const resetsAt = useFeed((feed) => feed.resetsAt);
  const stalled = useFeed((feed) => feed.stalled);
  const more = useFeed((feed) => feed.more);
  const declineExpansion = useFeed((feed) => feed.declineExpansion);
  const { saving, save } = useSaveFilters();

  if (!end) {
    return (
      <View style={{ height: viewport, overflow: 'hidden' }}>
        {stalled ? <NetworkErrorView onRetry={() => void more()} testID="j4-feed-error" /> : <FeedSkeleton />}
      </View>
    );
  }
  if (end === 'daily_limit') return <DayLimitState resetsAt={resetsAt} testID="feed-end-limit" />;
  if (end === 'filters') {
    const reset = () => save((held, own) => resetInput(keptSee(held, own)));
    return (
      <EmptyState
        message={t('j4.end.filters')}
        illustration={<SlidersScene />}
        action={{ label: t('j4.end.reset'), onPress: reset, testID: 'reset-filters' }}
        testID="feed-end-filters"
      />
    );
  }
  if (end !== 'exhausted' || !expansion) return <Exhausted onPreferences={onPreferences} />;
  const widen = () =>
    save(
      (held, own) => widenedInput(held, own, expansion.to),
      () => track('discovery_expanded'),
    );
  return <ExpansionCard busy={saving} onContinue={widen} onOnlyNear={declineExpansion} />;
}

function Exhausted({ onPreferences }: Pick<DeckEndProps, 'onPreferences'>) {
  const { t } = useI18n();
  const gameReady = useFeedEndGameReady();
  const [putOff, setPutOff] = useState(false);
  if (gameReady && !putOff) return <FeedEndGameCard onLater={() => setPutOff(true)} />;
  return (
    <EmptyState
      message={t('j4.end.exhausted')}
      illustration={<CafeScene />}
      action={{ label: t('j4.end.preferences'), onPress: onPreferences, testID: 'end-preferences' }}
      testID="feed-end"
    />
  );
}
