import type { UseQueryResult } from '@tanstack/react-query';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { NearbyPage, SpotPerson } from '@/core/wire/nearby';
import { DayLimitNote } from '@/discover/ends/DayLimit';

import { PeopleList } from './PeopleList';
import { DeniedInfo, EmptySpots, LoadingRows, SheetError } from './sheet-states';
import { SpotBody } from './spot';

interface SheetBodyProps {
  page: NearbyPage | undefined;
  city: string;
  manual: boolean;
  expanded: boolean;
  loading: boolean;
  failed: boolean;
  empty: boolean;
  /** The day's share of people is used up. */
  limit: { resetsAt: string | null } | null;
  refetch: () => void;
  onPerson: (id: string) => void;
  onAddPlace: () => void;
  /** The chosen place. */
  spot?: {
    people: Pick<UseQueryResult<SpotPerson[]>, 'data' | 'isPending'>;
    busy: boolean;
    onSee: () => void;
    onHeight: (height: number) => void;
  };
}

export function SheetBody({ page, limit, spot, ...state }: SheetBodyProps) {
  if (spot) {
    const { people, busy, onSee, onHeight } = spot;
    return (
      <ScrollView>
        <View
          onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && onHeight(Math.round(layout.height))}
          style={styles.block}
        >
          <SpotBody
            faces={(!limit && people.data) || []}
            loading={people.isPending}
            nobody={people.data?.length === 0}
            busy={busy}
            onSee={onSee}
            limit={
              limit && <DayLimitNote resetsAt={limit.resetsAt} align="start" testID="nearby-spot-limit" />
            }
          />
        </View>
      </ScrollView>
    );
  }
  if (!state.loading && !state.failed && !limit && !state.empty)
    return (
      <PeopleList
        bands={page?.bands ?? []}
        city={state.city}
        expanded={state.expanded}
        manual={state.manual}
        onPerson={state.onPerson}
      />
    );
  return (
    <View style={styles.block}>
      {state.loading ? (
        <LoadingRows />
      ) : state.failed ? (
        <SheetError onRetry={state.refetch} />
      ) : limit ? (
        <View testID="nearby-limit" aria-live="polite" style={styles.limit}>
          <DayLimitNote resetsAt={limit.resetsAt} align="start" testID="nearby-limit-note" />
          {state.manual && <DeniedInfo />}
        </View>
      ) : (
        <EmptySpots onAdd={state.onAddPlace} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 20, paddingTop: 12 },
  limit: { gap: 12 },
});
