import { useState } from 'react';

import { FeedEndGameCard, useFeedEndGameReady } from '@/cards/play/FeedEndGameCard';
import type { Deck } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { useStage } from '@/ui/Stage';
import { EmptyState } from '@/ui/states/EmptyState';

import { CafeScene } from './CafeScene';
import { DayLimitState } from './DayLimit';
import { SlidersScene } from './SlidersScene';

interface FeedEndProps {
  /** One that the app doesn't know counts as "exhausted". */
  kind: NonNullable<Deck['end']>;
  resetsAt: string | null;
  onPreferences: () => void;
  onReset: () => void;
}

/** Why nobody else comes. */
export function FeedEnd({ kind, resetsAt, onPreferences, onReset }: FeedEndProps) {
  const { t } = useI18n();
  if (kind === 'daily_limit') return <DayLimitState resetsAt={resetsAt} testID="feed-end-limit" />;
  if (kind === 'filters') {
    return (
      <EmptyState
        message={t('j4.end.filters')}
        illustration={<SlidersScene />}
        action={{ label: t('j4.end.reset'), onPress: onReset, testID: 'reset-filters' }}
        testID="feed-end-filters"
      />
    );
  }
  return <Exhausted onPreferences={onPreferences} />;
}

function Exhausted({ onPreferences }: Pick<FeedEndProps, 'onPreferences'>) {
  const { t } = useI18n();
  const gameReady = useFeedEndGameReady();
  const [putOff, setPutOff] = useState(false);
  useStage(putOff);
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
