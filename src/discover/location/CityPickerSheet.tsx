import { useState } from 'react';
import { StyleSheet, type ScrollViewProps } from 'react-native';

import type { City } from '@/core/wire/location';
import { useI18n } from '@/i18n/use-i18n';
import { VirtualList } from '@/platform/view/virtual-list';
import { firstLoadState } from '@/shell/first-load';
import { cityMatches, useCities, useCitySearch } from '@/shell/location/cities';
import { SheetTop } from '@/ui/controls/headers';
import { SearchField } from '@/ui/fields/SearchField';
import { SMALL_BATCHES } from '@/ui/lists/batches';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Pressed } from '@/ui/rows/Pressed';
import { SearchError } from '@/ui/search/SearchError';
import { Txt } from '@/ui/Txt';

interface CityPickerSheetProps {
  open: boolean;
  onClose: () => void;
  /** A pick doesn't close the sheet. */
  onPick: (city: City) => void;
  title?: string;
  excludeId?: number | null;
}

export function CityPickerSheet({ open, onClose, title, ...picker }: CityPickerSheetProps) {
  const { t } = useI18n();
  const heading = title ?? t('j3.city.title');
  return (
    <Sheet open={open} onClose={onClose} label={heading} top={64} testID="city-picker">
      <SheetTop title={heading} />
      <Picker {...picker} />
    </Sheet>
  );
}

const scrollInSheet = (props: ScrollViewProps) => <SheetScrollView {...props} />;

function Picker({ onPick, excludeId }: Pick<CityPickerSheetProps, 'onPick' | 'excludeId'>) {
  const { t, lang } = useI18n();
  const [text, setText] = useState('');
  const all = useCities();
  const search = useCitySearch(text);
  const searching = text.trim() !== '';
  const cities = searching ? cityMatches(all.data, search.data, text) : (all.data ?? []);
  const state = firstLoadState(all);

  const none =
    state === 'content' ? (
      <Txt size={14} color="fg2" align="center" aria-live="polite" style={styles.none}>
        {search.isFetching ? '' : t('j3.city.noMatch')}
      </Txt>
    ) : (
      <SearchError offline={state === 'network'} onRetry={() => void all.refetch()} testID="city-error" />
    );

  return (
    <>
      <SearchField
        inSheet
        value={text}
        onChangeText={setText}
        placeholder={t('j3.city.search')}
        testID="city-search"
      />
      <VirtualList<City>
        // Matches begin at their top, however far the whole list was scrolled.
        key={String(searching)}
        data={cities.filter(({ id }) => id !== excludeId)}
        getItem={(items: City[], index) => items[index]}
        getItemCount={(items: City[]) => items.length}
        {...SMALL_BATCHES}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item: city }) => {
          const name = lang === 'fa' ? city.name : city.nameEn;
          return (
            <Pressed
              minHeight={52}
              pad={[4, 8]}
              label={name}
              onPress={() => onPick(city)}
              testID={`city-${city.id}`}
            >
              <Txt v="rowLabel" style={styles.fill}>
                {name}
              </Txt>
              {lang === 'fa' && (
                <Txt size={12.5} color="fg3">
                  {city.province}
                </Txt>
              )}
            </Pressed>
          );
        }}
        ListEmptyComponent={state === 'loading' ? null : none}
        renderScrollComponent={scrollInSheet}
        keyboardShouldPersistTaps="handled"
        initialNumToRender={14}
        windowSize={7}
        style={styles.fill}
      />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, none: { paddingVertical: 24 } });
