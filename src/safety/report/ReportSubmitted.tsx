import { router } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { useOwnBack } from '@/shell/use-hardware-back';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { TextLink } from '@/ui/links';
import { D, E, RM_FADE, useRm } from '@/ui/motion';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { useLeaveFlow, useReportFlow } from './use-report-flow';

export function ReportSubmitted() {
  const { t } = useI18n();
  const leave = useLeaveFlow(useReportFlow().flow);
  // One step back would lead into the report that has been sent.
  useOwnBack(leave);

  return (
    <Screen
      testID="report-submitted"
      footer={
        <>
          <Button kind="ink" label={t('j6.submitted.back')} onPress={leave} testID="report-leave" />
          <TextLink
            label={t('j6.submitted.urgent')}
            onPress={() => router.push('/safety/urgent')}
            testID="report-urgent"
          />
        </>
      }
    >
      {/* Large text takes its room from above. */}
      <View style={styles.above} />
      <View style={styles.column}>
        <Card aria-hidden edged radius={49} style={styles.badge}>
          <SettlingMark />
        </Card>
        <Txt size={20} lh={32} weight={700} align="center" accessibilityRole="header">
          {t('j6.submitted.title')}
        </Txt>
        <Txt size={14} lh={27} color="fg2" align="center">
          {t('j6.submitted.body')}
        </Txt>
      </View>
    </Screen>
  );
}

const SETTLE_AFTER_MS = 480;

/** The mark's dot turns from the colour of alarm to the quiet one. */
function SettlingMark() {
  const { c } = useTheme();
  const rm = useRm();
  const alarm = useSharedValue(1);
  useEffect(() => {
    const fade = withTiming(0, { duration: rm ? RM_FADE : D.base, easing: E.move });
    alarm.set(withDelay(rm ? 0 : SETTLE_AFTER_MS, fade));
  }, [rm, alarm]);
  const fading = useAnimatedStyle(() => ({ opacity: alarm.get() }));
  return (
    <View>
      <SafetyMark tone="quiet" width={48} />
      <Animated.View style={[styles.dot, { backgroundColor: c.advice }, fading]} />
    </View>
  );
}

const styles = StyleSheet.create({
  above: { height: 98, flexShrink: 1 },
  column: { alignItems: 'center', gap: 16 },
  badge: { width: 98, height: 98, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', top: 23.6, start: 18.4, width: 11.2, height: 11.2, borderRadius: 5.6 },
});
