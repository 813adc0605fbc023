import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { PushedHeader } from '@/ui/controls/headers';
import { PagedList } from '@/ui/lists/PagedList';
import { D, fadeIn, riseItem, useRm } from '@/ui/motion';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { useBottomGap } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';

import { isUnreadable } from '../unreadable';

import { useInsights, useInterestedInYou } from './insights-api';
import { PersonTile } from './PersonTile';
import { ErrorBlock, GRID, GridSkeleton, ZeroBlock } from './stand-ins';
import { StatCards } from './StatCards';
import { ViewsInfo } from './ViewsInfo';

/** Who is interested in the member. Of those who only looked, nothing but the number is told. */
export function Insights() {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const paddingTop = useSafeAreaInsets().top;
  const paddingBottom = useBottomGap();
  const counts = useInsights();
  const list = useInterestedInYou();

  const failed = isUnreadable(counts) || isUnreadable(list);
  const loaded = counts.data && list.data;
  const people = loaded && !failed ? loaded.people : [];
  const notice = useScreenshotGuard(shotGuardOf(people).protect);

  function retry() {
    void counts.refetch();
    void list.refetch();
  }

  return (
    <View testID="j7-insights" style={[styles.fill, { backgroundColor: c.canvas }]}>
      <PagedList
        {...GRID}
        columns={2}
        items={people}
        keyOf={({ id, at }) => `${id} ${at}`}
        render={(person, index) => (
          <Animated.View entering={riseItem(rm, index)}>
            <PersonTile person={person} />
          </Animated.View>
        )}
        header={
          <View style={styles.header}>
            <PushedHeader
              title={t('j7.u.insights.title')}
              mark={false}
              end={<ViewsInfo testID="j7-insights-info-open" />}
            />
            <StatCards place="insights" counts={failed ? null : counts.data} />
            {people.length > 0 && <GroupLabel>{t('j7.u.insights.newest')}</GroupLabel>}
          </View>
        }
        empty={
          <Animated.View entering={fadeIn(rm, { duration: D.exitShort })} style={styles.grow}>
            {failed ? <ErrorBlock onRetry={retry} /> : loaded ? <ZeroBlock /> : <GridSkeleton />}
          </Animated.View>
        }
        contentContainerStyle={{ paddingHorizontal: 18, paddingTop, paddingBottom }}
      />
      {notice}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  header: { gap: 12, paddingBottom: 12 },
});
