import { View } from 'react-native';

import { useFeed } from '@/core/deck/feed-store';
import { track } from '@/core/telemetry/analytics';
import { NetworkErrorView } from '@/shell/NetworkErrorView';

import { FeedSkeleton } from '../feed/FeedSkeleton';
import { keptSee, resetInput, widenedInput } from '../preferences/filters-model';
import { useSaveFilters } from '../preferences/use-own-filters';
import { ExpansionCard } from './ExpansionCard';
import { FeedEnd } from './FeedEnd';

interface DeckEndProps {
  viewport: number;
  onPreferences: () => void;
}

/** The page after the last card: why nobody comes, or that they are still on their way. */
export function DeckEnd({ viewport, onPreferences }: DeckEndProps) {
  const end = useFeed((feed) => feed.end);
  const expansion = useFeed((feed) => feed.expansion);
  const resetsAt = useFeed((feed) => feed.resetsAt);
  const stalled = useFeed((feed) => feed.stalled);
  const error = useFeed((feed) => feed.error);
  const more = useFeed((feed) => feed.more);
  const declineExpansion = useFeed((feed) => feed.declineExpansion);
  const { saving, save } = useSaveFilters();

  if (!end) {
    return (
      <View style={{ height: viewport, overflow: 'hidden' }}>
        {stalled ? (
          <NetworkErrorView
            error={error ?? new Error('Nobody, and no end')}
            onRetry={() => void more()}
            testID="j4-feed-error"
          />
        ) : (
          <FeedSkeleton />
        )}
      </View>
    );
  }
  if (end === 'exhausted' && expansion) {
    const widen = () =>
      save(
        (held, own) => widenedInput(held, own, expansion.to),
        () => track('discovery_expanded'),
      );
    return <ExpansionCard busy={saving} onContinue={widen} onOnlyNear={declineExpansion} />;
  }
  const reset = () => save((held, own) => resetInput(keptSee(held, own)));
  return <FeedEnd kind={end} resetsAt={resetsAt} onPreferences={onPreferences} onReset={reset} />;
}
