import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import { useQuickSignInOn } from '@/core/quick-sign-in';
import { rememberedAccount, useSession } from '@/core/session';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor } from '@/shell/anchor';
import { markLanded, QUICK_SIGN_IN } from '@/shell/boot-state';
import { land } from '@/shell/navigate';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { Button } from '@/ui/controls/Button';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { WaitingLink } from './WaitingLink';

const WELCOME = '/welcome';

/** Greets a member who stepped back from the sign-in. */
export function WelcomeBackScreen() {
  const { t, lang } = useI18n();
  const me = useMe().data;
  const account = rememberedAccount();
  const quickSignIn = useQuickSignInOn();
  const entering = useSingleFlight();
  const leaving = useSingleFlight();

  const name = me?.profile?.first_name ?? account?.firstName;
  const photo = [...(me?.photos ?? [])].sort((a, b) => a.position - b.position).find(({ url }) => url)?.url;

  const goOn = () => {
    if (quickSignIn) land(QUICK_SIGN_IN);
    else entering.run(() => goToAnchor().catch(() => land('/')));
  };
  const useOtherNumber = () =>
    leaving.run(async () => {
      await useSession.getState().signOut();
      land(WELCOME);
      markLanded(WELCOME);
      router.push('/phone');
    });

  return (
    <Screen
      testID="welcome-back"
      gap={10}
      footer={
        <>
          <Button
            label={t('common.continue')}
            loading={entering.busy}
            disabled={leaving.busy}
            onPress={goOn}
            testID="welcome-back-continue"
          />
          <WaitingLink
            label={t('j1.back.other')}
            disabled={entering.busy}
            waiting={leaving.busy}
            onPress={useOtherNumber}
            testID="welcome-back-other"
          />
        </>
      }
    >
      <View style={styles.greeting}>
        <GlanceAvatar box={146} tone="fg" source={photo} />
        <WeightSettle size={26} lh={39} duration={1400} align="center" accessibilityRole="header">
          {name ? t('j1.back.title', { name }) : t('j1.back.titleNoName')}
        </WeightSettle>
        <Txt size={14} lh={lang === 'fa' ? 25.9 : 22.4} color="fg2" align="center">
          {t('j1.back.sub')}
        </Txt>
        {account?.maskedPhone && (
          <Txt size={14} color="fg3" align="center">
            {ltr(account.maskedPhone)}
          </Txt>
        )}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  greeting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10 },
});
