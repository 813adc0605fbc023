import type { UseQueryResult } from '@tanstack/react-query';
import { ScrollView, StyleSheet, View, type LayoutChangeEvent } from 'react-native';

import type { NearbyPage, SpotPerson } from '@/core/wire/nearby';
import { DayLimitNote } from '@/discover/ends/DayLimit';
import { NewsView } from '@/ui/live';

import { PeopleList, type PeopleListProps } from './PeopleList';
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
  /** The day's limit is reached. */
  limit: { resetsAt: string | null } | null;
  refetch: () => void;
  /** Of what the lowered sheet holds. */
  onHeight: (height: number) => void;
  people: Pick<PeopleListProps, 'opening' | 'open'>;
  onAddPlace: () => void;
  /** The chosen place. */
  spot?: {
    id: number;
    people: UseQueryResult<SpotPerson[]>;
    onLimit: (resetsAt: string) => void;
  };
}

export function SheetBody({ page, limit, spot, onHeight, ...state }: SheetBodyProps) {
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A screen that is put away measures nothing.
    if (layout.height > 0) onHeight(Math.round(layout.height));
  };

  if (spot) {
    return (
      <ScrollView>
        <View onLayout={measure} style={styles.block}>
          <SpotBody
            key={spot.id}
            {...spot}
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
        onHeight={onHeight}
        {...state.people}
      />
    );
  return (
    <View onLayout={measure} style={styles.block}>
      {state.loading ? (
        <LoadingRows />
      ) : state.failed ? (
        <SheetError onRetry={state.refetch} />
      ) : limit ? (
        <NewsView testID="nearby-limit" style={styles.limit}>
          <DayLimitNote resetsAt={limit.resetsAt} align="start" testID="nearby-limit-note" />
          {state.manual && <DeniedInfo />}
        </NewsView>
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
