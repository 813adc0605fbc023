import { router } from 'expo-router';
import { EyeSlashIcon } from 'phosphor-react-native/src/icons/EyeSlash';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { accountApi } from '@/core/account-api';
import { useI18n } from '@/i18n/use-i18n';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { fadeIn, riseItem, useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { Rows } from './Rows';

export function PausedTab({ onRefresh }: { onRefresh: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  return (
    <Screen scroll tabRoot reselectTab="profile" onTabRefresh={onRefresh} testID="j7-paused">
      <View style={styles.title}>
        <Txt v="rootTitle" accessibilityRole="header">
          {t('tabs.profile')}
        </Txt>
        {/* Nobody should have to show their profile again in order to log out or to delete it. */}
        <IconButton
          icon={DG.settings}
          hang="end"
          label={t('j7.row.settings')}
          onPress={() => router.push('/settings')}
          testID="j7-paused-settings"
        />
      </View>
      <Animated.View aria-hidden entering={fadeIn(rm)}>
        <View style={[styles.hidden, { backgroundColor: c.well }]}>
          <Icon as={EyeSlashIcon} size={48} color="fg3" />
        </View>
      </Animated.View>
      <Animated.View entering={riseItem(rm, 1)}>
        <Card gap={2}>
          <Txt v="section" accessibilityRole="header">
            {t('j7.paused.title')}
          </Txt>
          <Txt color="fg2">{t('j7.paused.body')}</Txt>
        </Card>
      </Animated.View>
      <Rows subset={['safety', 'leaderboard', 'referral']} />
      <Button
        label={t('j7.paused.comeBack')}
        loading={busy}
        onPress={() => run(() => accountApi.pause(false).catch(showError))}
        testID="j7-come-back"
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // On a small phone the way back stays in sight.
  hidden: { height: 160, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
