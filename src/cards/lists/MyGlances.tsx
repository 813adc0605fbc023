import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useMyLocation } from '@/core/location-api';
import { GLANCE_SEGMENTS, type GlanceSegment } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { firstLoadState, firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { UnderlineTabs } from '@/ui/choice/UnderlineTabs';
import { PushedHeader } from '@/ui/controls/headers';
import { PagedList } from '@/ui/lists/PagedList';
import { D, fadeIn, riseItem, useRm } from '@/ui/motion';
import { useBottomGap } from '@/ui/Screen';
import { EmptyState } from '@/ui/states/EmptyState';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { GlanceCard, tileHeight } from './GlanceCard';
import { GlancesEmptyScene } from './GlancesEmptyScene';
import { useGlances, useGlanceSegments } from './lists-api';

const MARGIN = 18;
const COLUMN_GAP = 14;

/** How the member has responded to people; to look at, not to change. */
export function MyGlances() {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const { top } = useSafeAreaInsets();
  const bottomGap = useBottomGap();
  const width = Math.floor((useWindowDimensions().width - 2 * MARGIN - COLUMN_GAP) / 2);

  const segments = useGlanceSegments();
  const [chosen, setChosen] = useState<Exclude<GlanceSegment, 'in_me'>>();
  // A newer service may offer more than there are names for.
  const offered = (segments.data?.segments ?? GLANCE_SEGMENTS).filter((segment) =>
    GLANCE_SEGMENTS.includes(segment),
  );
  const tabs = offered.filter((segment) => segment !== 'in_me');
  const shown = tabs.find((tab) => tab === chosen) ?? tabs.at(0) ?? 'interested';
  const list = useGlances(shown, !!segments.data);
  const glances = list.data ?? [];
  const notice = useScreenshotGuard(shotGuardOf(glances).protect);

  const segmentsFailed = firstLoadView(useFirstLoad(segments)) === 'network';
  const listFailed = !['content', 'loading'].includes(firstLoadState(list));
  const retry = () => void (segmentsFailed ? segments : list).refetch();

  const header = (
    <View style={styles.header}>
      <PushedHeader title={t('j7.glances.title')} />
      <Txt v="meta" color="fg3">
        {t('j7.glances.viewOnly')}
      </Txt>
      <UnderlineTabs
        options={tabs.map((value) => ({
          value,
          label: t(`j7.glances.tab.${value}`),
          testID: `j7-tab-${value}`,
        }))}
        value={shown}
        onChange={setChosen}
        testID="j7-glances-tabs"
      />
      <SegmentLine key={shown} segment={shown} />
    </View>
  );
  const standIn = (
    <Animated.View key={shown} entering={fadeIn(rm, { duration: D.retract })} style={styles.standIn}>
      {segmentsFailed || listFailed ? (
        <NetworkErrorView
          error={(segmentsFailed ? segments : list).error}
          onRetry={retry}
          testID="j7-glances-error"
        />
      ) : list.data ? (
        <View style={styles.empty}>
          <EmptyState
            illustration={<GlancesEmptyScene />}
            message={t('j7.glances.empty')}
            testID="j7-glances-empty"
          />
        </View>
      ) : (
        <SkeletonGroup>
          <View style={styles.skeleton}>
            <SkeletonBox width={width} height={tileHeight(width)} radius={18} />
            <SkeletonBox width={width} height={tileHeight(width)} radius={18} />
          </View>
        </SkeletonGroup>
      )}
    </Animated.View>
  );

  return (
    <View testID="j7-glances" style={{ flex: 1, backgroundColor: c.canvas }}>
      <PagedList
        items={glances}
        keyOf={({ id, at }) => `${shown} ${id} ${at}`}
        render={(glance, index) => (
          <Animated.View entering={riseItem(rm, index)}>
            <GlanceCard glance={glance} width={width} />
          </Animated.View>
        )}
        columns={2}
        gap={12}
        columnGap={COLUMN_GAP}
        header={header}
        empty={standIn}
        contentContainerStyle={{ paddingHorizontal: MARGIN, paddingTop: top, paddingBottom: bottomGap }}
      />
      {notice}
    </View>
  );
}

/** What two of the segments have to explain. */
function SegmentLine({ segment }: { segment: GlanceSegment }) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const place = useMyLocation().data;
  if (segment !== 'not_now' && segment !== 'same_city') return null;
  const city = (lang === 'en' && place?.cityNameEn) || place?.cityName;
  const cityLine = city ? t('j7.glances.cityLine', { city }) : t('j7.u.glances.cityNone');
  return (
    <Animated.View entering={fadeIn(rm, { duration: D.retract })}>
      <Txt size={13} lh={20} color="fg2">
        {segment === 'not_now' ? t('j7.glances.notNowLine') : cityLine}
      </Txt>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 12, paddingBottom: 12 },
  standIn: { flexGrow: 1 },
  empty: { flexGrow: 1, justifyContent: 'center' },
  skeleton: { flexDirection: 'row', gap: COLUMN_GAP },
});
