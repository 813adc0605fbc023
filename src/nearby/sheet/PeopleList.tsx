import { StyleSheet, View } from 'react-native';

import type { NearbyBand } from '@/core/wire/nearby';
import { useI18n } from '@/i18n/use-i18n';
import { VirtualList } from '@/platform/view/virtual-list';
import { SMALL_BATCHES } from '@/ui/lists/batches';
import { Txt } from '@/ui/Txt';

import { listRows, type ListRow } from './list-rows';
import { BandHeader, PersonRow } from './people-rows';
import { DeniedInfo } from './sheet-states';

export interface PeopleListProps {
  bands: readonly NearbyBand[];
  /** For the band of those who are merely in the same city. */
  city: string;
  expanded: boolean;
  manual: boolean;
  /** Of the few rows of the lowered sheet. */
  onHeight: (height: number) => void;
  open: (id: string) => void;
  /** Who is about to open. */
  opening: string | null;
}

export function PeopleList({ bands, city, expanded, manual, onHeight, open, opening }: PeopleListProps) {
  const { t } = useI18n();

  function draw(row: ListRow) {
    switch (row.kind) {
      case 'nobody':
        return <Txt testID="nearby-nobody-near">{t('j4.nearby.nobodyNear')}</Txt>;
      case 'denied':
        return <DeniedInfo />;
      case 'band':
        return <BandHeader band={row.band} city={city} />;
      case 'person':
        return <PersonRow {...row} busy={row.person.id === opening} onPress={() => open(row.person.id)} />;
    }
  }

  return (
    <VirtualList<ListRow>
      data={listRows(bands, { expanded, manual })}
      getItem={(rows: ListRow[], index) => rows[index]}
      getItemCount={(rows: ListRow[]) => rows.length}
      keyExtractor={keyOf}
      renderItem={({ item }) => <View style={styles.row}>{draw(item)}</View>}
      {...SMALL_BATCHES}
      initialNumToRender={12}
      windowSize={7}
      scrollEnabled={expanded}
      onContentSizeChange={(_, height) => !expanded && height > 0 && onHeight(Math.round(height))}
      contentContainerStyle={styles.content}
    />
  );
}

const keyOf = (row: ListRow) =>
  row.kind === 'person' ? row.person.id : row.kind === 'band' ? row.band : row.kind;

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 20 },
  row: { paddingBottom: 4 },
});
