import { ScrollView, StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useMyLocation } from '@/core/location-api';
import { PEOPLE_SEARCH_MAX_LENGTH } from '@/core/wire/discover';
import { interestLabel, nearInterests } from '@/i18n/interest-vocabulary';
import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { Chip } from '@/ui/atoms/Chip';
import { SearchField } from '@/ui/fields/SearchField';
import { TextLink } from '@/ui/links';
import { NewsView } from '@/ui/live';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { useBottomGap } from '@/ui/Screen';
import { SearchError } from '@/ui/search/SearchError';
import { SearchMessage } from '@/ui/search/SearchMessage';
import { SearchSkeleton } from '@/ui/search/SearchSkeleton';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { DayLimitState } from '../ends/DayLimit';
import { bandLine, daysSince } from '../location/band-line';
import { ResultRow } from './ResultRow';
import { SearchStart } from './SearchStart';
import { usePeopleSearch } from './use-people-search';

/** This near the end of the list the next page is asked for. */
const NEAR_END = 320;

type Search = ReturnType<typeof usePeopleSearch>;

/** Finds, by interest, people who could appear in the member's deck. */
export function PeopleSearch() {
  const { c } = useTheme();
  const { t } = useI18n();
  const paddingTop = useSafeAreaInsets().top + 4;
  const paddingBottom = useBottomGap();
  const goBack = useGoBack('/discover');
  const state = usePeopleSearch();
  const { search, people, submit, loadMore } = state;
  const { protect, name } = shotGuardOf(people);
  const shotNotice = useScreenshotGuard(protect, name);

  function scrolled({ contentSize, contentOffset, layoutMeasurement }: NativeScrollEvent) {
    if (contentSize.height - contentOffset.y - layoutMeasurement.height < NEAR_END) loadMore();
  }

  return (
    <View testID="people-search" style={[styles.fill, { paddingTop, backgroundColor: c.canvas }]}>
      <View style={styles.top}>
        <View style={styles.fill}>
          <SearchField
            autoFocus
            value={search.query}
            onChangeText={search.setQuery}
            onClear={search.clear}
            onSubmit={submit}
            maxLength={PEOPLE_SEARCH_MAX_LENGTH}
            placeholder={t('search.people.placeholder')}
            helper={t('search.people.helper')}
            testID="people-search-field"
          />
        </View>
        <TextLink
          label={t('search.people.cancel')}
          align="start"
          onPress={goBack}
          testID="people-search-cancel"
          style={styles.cancel}
        />
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        scrollEventThrottle={64}
        onScroll={({ nativeEvent }) => scrolled(nativeEvent)}
        contentContainerStyle={[styles.content, { paddingBottom }]}
      >
        <Outcome {...state} />
      </ScrollView>
      {shotNotice}
    </View>
  );
}

function Outcome(state: Search) {
  const { search, recents, people, limit, searchFor } = state;
  if (search.phase === 'initial')
    return <SearchStart recents={recents.recents} onSearch={searchFor} onRemove={recents.remove} />;
  if (search.phase === 'loading') return <SearchSkeleton testID="people-search-loading" />;
  if (search.phase === 'error')
    return <SearchError offline={search.offline} onRetry={search.retry} testID="people-search-error" />;
  if (limit) {
    return (
      <NewsView style={styles.limit}>
        <DayLimitState resetsAt={limit.resetsAt} testID="people-search-limit" />
      </NewsView>
    );
  }
  return people.length ? (
    <Results {...state} />
  ) : (
    <NoMatch query={search.ranQuery ?? ''} onSearch={searchFor} />
  );
}

function Results({ search, people, basis, loadingMore, opening, open }: Search) {
  const { t, lang } = useI18n();
  const days = daysSince(useMyLocation().data?.updatedAt);
  return (
    <View testID="people-search-results" style={styles.results}>
      <GroupLabel>{t('search.people.results')}</GroupLabel>
      <GroupedCard>
        {people.map((person, index) => (
          <ResultRow
            key={person.id}
            person={person}
            index={index}
            band={bandLine(lang, person, basis, days)}
            query={search.ranQuery ?? ''}
            busy={person.id === opening}
            onPress={() => open(person)}
          />
        ))}
      </GroupedCard>
      {loadingMore && <SearchSkeleton rows={1} testID="people-search-more" />}
      <Txt v="hint" color="fg3" testID="people-search-footer" style={styles.hint}>
        {t('search.people.footer')}
      </Txt>
    </View>
  );
}

function NoMatch({ query, onSearch }: { query: string; onSearch: (text: string) => void }) {
  const { t, lang } = useI18n();
  return (
    <SearchMessage
      title={t('search.people.empty.title')}
      body={t('search.people.empty.body')}
      testID="people-search-empty"
    >
      <View style={styles.near}>
        {nearInterests(query).map((key) => {
          const label = interestLabel(key, lang) ?? key;
          return (
            <Chip
              key={key}
              role="button"
              label={label}
              onPress={() => onSearch(label)}
              testID={`people-search-near-${key}`}
            />
          );
        })}
      </View>
    </SearchMessage>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  top: { flexDirection: 'row', gap: 4, paddingStart: 18, paddingEnd: 8, paddingBottom: 8 },
  cancel: { minWidth: 44, minHeight: 48, marginStart: 0 },
  content: { flexGrow: 1, paddingHorizontal: 18, paddingTop: 8 },
  limit: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24 },
  results: { gap: 10 },
  hint: { paddingHorizontal: 4 },
  near: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
