import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import type { Restriction } from '@/core/wire/restriction';
import { useI18n } from '@/i18n/use-i18n';
import { exitApp } from '@/platform/back-button';
import { Button } from '@/ui/controls/Button';
import { longDate } from '@/ui/format-time';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { SignOutLink } from './SignOutLink';

/** The appeal waits for its answer. */
export function AppealSent({ appeal }: Pick<Restriction, 'appeal'>) {
  const { t, lang } = useI18n();
  const { c } = useTheme();
  return (
    <Screen
      scroll
      testID="restricted-sent"
      contentStyle={styles.content}
      footer={
        <>
          <Button kind="ink" label={t('j7.u.restricted.back')} onPress={exitApp} testID="restricted-close" />
          <TextLink
            label={t('j7.u.restricted.rulesShort')}
            onPress={() => router.push('/terms')}
            testID="restricted-rules"
          />
          <SignOutLink />
        </>
      }
    >
      <View aria-hidden style={[styles.circle, { borderColor: c.edge, backgroundColor: c.raised }]}>
        <Svg width={44} height={44} viewBox="0 0 24 24" fill="none">
          <Path d="M5 15 A7 7 0 0 1 19 15" stroke={c.fg2} strokeWidth={2.2} strokeLinecap="round" />
          <Circle cx={12} cy={15} r={2.2} fill={c.fg2} />
        </Svg>
      </View>
      <Txt v="stateTitle" align="center" accessibilityRole="header">
        {t('j7.u.restricted.sentTitle')}
      </Txt>
      <Txt color="fg2" align="center">
        {t('j7.u.restricted.sentBody')}
      </Txt>
      {appeal && (
        <Txt v="hint" color="fg3" align="center">
          {t('j7.u.restricted.answerBy', { date: longDate(appeal.answerBy, lang) })}
        </Txt>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 10 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 96,
    height: 96,
    marginTop: 100,
    marginBottom: 10,
    borderWidth: 1,
    borderRadius: 48,
  },
});
