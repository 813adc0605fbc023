import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import type { Restriction } from '@/core/wire/restriction';
import { useI18n } from '@/i18n/use-i18n';
import { EmptyWordmark } from '@/ui/brand';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { PhoneLock } from './PhoneLock';
import { reasonText } from './reason-text';
import { mayAppeal } from './restriction-api';
import { SignOutLink } from './SignOutLink';

interface HeldProps {
  restriction: Restriction;
  onAppeal: () => void;
}

/** Says why the member can't go on, and what they can do about it. */
export function Held({ restriction, onAppeal }: HeldProps) {
  const { t, lang } = useI18n();
  const { c } = useTheme();
  const declined = restriction.state === 'appeal_declined';
  const reason = reasonText(restriction.reasonCategory, 'reason');

  const why = () => {
    if (declined) return t('j7.u.restricted.declinedBody');
    return reason ? t('j7.u.restricted.body', { reason: t(reason) }) : t('j7.u.restricted.bodyNoReason');
  };
  return (
    <Screen scroll gap={14} testID="restricted-held" contentStyle={styles.middle}>
      <EmptyWordmark />
      <PhoneLock />
      <View style={[styles.divider, { backgroundColor: c.divider }]} />
      <Txt v="stateTitle" align="center" accessibilityRole="header">
        {t(declined ? 'j7.u.restricted.declinedTitle' : 'j7.u.restricted.title')}
      </Txt>
      <Txt size={14} lh={lang === 'fa' ? 25.9 : 22.4} color="fg2" align="center">
        {why()}
      </Txt>
      <View style={styles.ways}>
        {declined ? (
          <TextLink
            kind="underlined"
            label={t('j7.u.restricted.contactSupport')}
            onPress={() => router.push('/help')}
            testID="restricted-help"
          />
        ) : (
          <>
            {mayAppeal(restriction) && (
              <TextLink
                kind="underlined"
                label={t('j7.u.restricted.appeal')}
                onPress={onAppeal}
                testID="restricted-appeal"
              />
            )}
            <TextLink
              kind="underlined"
              label={t('j7.u.restricted.rules')}
              onPress={() => router.push('/terms')}
              testID="restricted-rules"
            />
            <TextLink
              label={t('j7.row.help')}
              onPress={() => router.push('/help')}
              testID="restricted-help"
            />
          </>
        )}
        <SignOutLink />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  divider: { alignSelf: 'stretch', height: 1, marginHorizontal: 40 },
  ways: { gap: 6 },
});
