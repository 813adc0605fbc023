import { router, useIsFocused } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { CardRow } from '@/ui/rows/CardRow';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { isUnreadable } from '../unreadable';

import { useInsights } from './insights-api';
import { StatCards } from './StatCards';
import { ViewsInfo } from './ViewsInfo';

const openInsights = () => router.push('/profile/insights');

/** The last thirty days, on the profile tab. */
export function InsightsBlock() {
  const { t } = useI18n();
  const { c } = useTheme();
  // The tab stays mounted: old numbers are read again when it comes to the front.
  const counts = useInsights(useIsFocused());
  return (
    <View testID="j7-insights-block" style={styles.block}>
      <View style={styles.head}>
        <Txt v="section" accessibilityRole="header" style={styles.title}>
          {t('j7.u.insights.block')}
        </Txt>
        <ViewsInfo size={36} testID="j7-insights-block-info" />
      </View>
      <PressableScale
        accessibilityLabel={t('j7.u.insights.title')}
        onPress={openInsights}
        testID="j7-insights-open"
      >
        <StatCards place="tab" counts={isUnreadable(counts) ? null : counts.data} />
      </PressableScale>
      {!!counts.data?.interestedInYou30d && (
        <CardRow
          lead={
            <View style={[styles.lead, { backgroundColor: c.well }]}>
              <Icon as={DG.interest} size={20} color="fg2" />
            </View>
          }
          title={t('j7.u.insights.seeWho')}
          minHeight={64}
          onPress={openInsights}
          testID="j7-insights-see-who"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 36 },
  title: { flex: 1 },
  lead: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
