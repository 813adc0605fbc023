import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Bell } from '@/notifications/Bell';
import { useNotificationsUnread } from '@/notifications/dots';
import { HeaderPointsChip } from '@/rewards/HeaderPointsChip';
import { Lockup, Mark } from '@/ui/brand';
import { DotSpring } from '@/ui/DotSpring';
import { Dg } from '@/ui/glyphs/glyphs';
import { D } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

import { filtersChanged } from './preferences/filters-model';
import { useOwnFilters } from './preferences/use-own-filters';
import { PeopleSearchAction } from './search/PeopleSearchAction';

export const HEADER_HEIGHT = 44;
const LOCKUP_WIDTH = 128;

export function DiscoverHeader({ onFilters }: { onFilters: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const unread = useNotificationsUnread();
  const { filters, gender } = useOwnFilters();
  const changed = filtersChanged(filters, gender);
  return (
    <View style={styles.header}>
      <Brand />
      <PeopleSearchAction />
      <HeaderPointsChip />
      <Bell unread={unread} onPress={() => router.push('/notifications')} testID="bell" />
      <PressableScale
        accessibilityLabel={t(changed ? 'j4.header.filtersChanged' : 'j4.header.filters')}
        onPress={onFilters}
        testID="filters"
        style={[styles.button, styles.hanging]}
      >
        <Dg name="filter" size={22} />
        {changed && (
          <DotSpring size={12} color={c.fg} delay={D.base} style={[styles.dot, { borderColor: c.canvas }]} />
        )}
      </PressableScale>
    </View>
  );
}

/** The mark alone where a narrow phone or many points leave no room for the words. */
function Brand() {
  const [cramped, setCramped] = useState(false);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setCramped(layout.width < LOCKUP_WIDTH)}
      style={styles.brand}
    >
      {cramped ? <Mark size={22} /> : <Lockup size={22} word="light" />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: HEADER_HEIGHT,
    paddingHorizontal: 18,
  },
  brand: { flex: 1, alignItems: 'flex-start' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  hanging: { marginEnd: -10 },
  dot: { position: 'absolute', top: 9, end: 9, borderWidth: 2 },
});
