import { router } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';

/** The way to the search by interest, in Discover's header. */
export function PeopleSearchAction() {
  const { t } = useI18n();
  return (
    <PressableScale
      accessibilityLabel={t('search.people.open')}
      onPress={() => router.push('/discover/search')}
      testID="discover-search"
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Dg name="search" size={22} />
    </PressableScale>
  );
}
