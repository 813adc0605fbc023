import { router } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { DG } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { Pressed } from '@/ui/rows/Pressed';
import { Marked } from '@/ui/search/Marked';
import { SearchMessage } from '@/ui/search/SearchMessage';
import { Txt } from '@/ui/Txt';

import { resultsLine, searchSettings } from './search-settings';
import type { SettingsEntry } from './settings-index';

interface SettingsResultsProps {
  index: readonly SettingsEntry[];
  query: string;
  onOpen: (entry: SettingsEntry) => void;
}

export function SettingsResults({ index, query, onOpen }: SettingsResultsProps) {
  const { t, tn, lang } = useI18n();
  const hits = searchSettings(index, query, lang);
  if (!hits.length) return <NothingFound query={query} />;

  return (
    <View testID="settings-results" style={styles.results}>
      <Txt v="groupLabel" weight={700} color="fg3" aria-live="polite" style={styles.line}>
        {resultsLine(hits) === 'otherLanguage'
          ? t('search.settings.otherLanguage')
          : tn('search.settings.count', hits.length)}
      </Txt>
      <GroupedCard>
        {hits.map(({ entry, label, crumb, ranges }) => (
          <Pressed
            key={entry.id}
            minHeight={73}
            pad={[14, 10]}
            label={t('search.settings.resultA11y', { label, crumb })}
            onPress={() => {
              dismissKeyboard();
              onOpen(entry);
            }}
            testID={`settings-result-${entry.id}`}
          >
            <View style={styles.texts}>
              <Marked v="rowLabel" text={label} ranges={ranges} numberOfLines={2} />
              <Txt v="meta" color="fg3" numberOfLines={1}>
                {crumb}
              </Txt>
            </View>
            <RowChevron />
          </Pressed>
        ))}
      </GroupedCard>
    </View>
  );
}

function NothingFound({ query }: { query: string }) {
  const { t } = useI18n();
  const { height } = useWindowDimensions();
  const askHelp = () => {
    dismissKeyboard();
    router.push({ pathname: '/help', params: { q: query } });
  };
  return (
    <SearchMessage
      title={t('search.settings.empty.title')}
      body={t('search.settings.empty.body')}
      action={{
        label: t('search.settings.empty.action'),
        icon: DG.help,
        onPress: askHelp,
        testID: 'settings-empty-help',
      }}
      style={{ minHeight: height * 0.76 }}
      testID="settings-empty"
    />
  );
}

const styles = StyleSheet.create({
  results: { gap: 8 },
  line: { paddingHorizontal: 4 },
  texts: { flex: 1, gap: 2 },
});
