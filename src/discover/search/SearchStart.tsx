import { StyleSheet, View } from 'react-native';

import { PEOPLE_SEARCH_SUGGESTIONS } from '@/i18n/interest-vocabulary';
import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { IconTile } from '@/ui/atoms/IconTile';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { Hairline } from '@/ui/rows/Hairline';
import { Pressed } from '@/ui/rows/Pressed';
import { Txt } from '@/ui/Txt';

interface SearchStartProps {
  recents: readonly string[];
  onSearch: (text: string) => void;
  onRemove: (text: string) => void;
}

/** Before a query: interests to try, and what was searched for last. */
export function SearchStart({ recents, onSearch, onRemove }: SearchStartProps) {
  const { t } = useI18n();
  return (
    <View testID="people-search-initial" style={styles.start}>
      <View style={styles.group}>
        <GroupLabel>{t('search.suggestions')}</GroupLabel>
        <View style={styles.chips}>
          {PEOPLE_SEARCH_SUGGESTIONS.map((key) => {
            const label = t(`search.people.suggest.${key}`);
            return (
              <Chip
                key={key}
                kind="raised"
                role="button"
                label={label}
                onPress={() => onSearch(label)}
                testID={`people-search-suggest-${key}`}
              />
            );
          })}
        </View>
      </View>
      {recents.length > 0 && (
        <View style={styles.group}>
          <GroupLabel>{t('search.recent.title')}</GroupLabel>
          <GroupedCard>
            {recents.map((query, index) => (
              <Recent
                key={query}
                query={query}
                onSearch={onSearch}
                onRemove={onRemove}
                testID={`people-search-recent-${index}`}
              />
            ))}
          </GroupedCard>
        </View>
      )}
      <Txt v="hint" color="fg3" testID="people-search-privacy" style={styles.hint}>
        {t('search.people.privacy')}
      </Txt>
    </View>
  );
}

interface RecentProps extends Omit<SearchStartProps, 'recents'> {
  query: string;
  testID: string;
  last?: boolean;
}

function Recent({ query, onSearch, onRemove, testID, last }: RecentProps) {
  const { t } = useI18n();
  return (
    <View style={styles.recent}>
      <Pressed
        minHeight={76}
        pad={[16, 8]}
        last
        label={query}
        onPress={() => onSearch(query)}
        testID={testID}
        style={styles.fill}
      >
        <IconTile icon={DG.clock} />
        <Txt v="rowLabel" numberOfLines={1} style={styles.fill}>
          {query}
        </Txt>
      </Pressed>
      <IconButton
        icon={DG.close}
        label={t('search.recent.remove', { query })}
        onPress={() => onRemove(query)}
        testID={`${testID}-remove`}
      />
      {!last && <Hairline />}
    </View>
  );
}

const styles = StyleSheet.create({
  start: { gap: 20 },
  group: { gap: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  recent: { flexDirection: 'row', alignItems: 'center', paddingEnd: 8 },
  fill: { flex: 1 },
  hint: { paddingHorizontal: 4 },
});
