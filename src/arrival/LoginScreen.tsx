import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { maskNational } from '@/core/phone';
import { useSignedIn } from '@/core/session';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { BiometricButton } from '@/shell/BiometricButton';
import { land } from '@/shell/navigate';
import { useHardwareBack } from '@/shell/use-hardware-back';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { PhoneBox } from '@/ui/fields/PhoneBox';
import { TextLink } from '@/ui/links';
import { fadeIn, useRm } from '@/ui/motion';
import { useApiErrorToast, useErrorCopy } from '@/ui/overlay/error-copy';
import { StoryGround } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';

import { rememberedNational } from './otp-session';
import { PhoneField } from './PhoneField';
import { RateLimited } from './RateLimited';
import { RegScreen } from './registration/kit/RegScreen';
import { SplashLockup } from './SplashLockup';
import { useCodeRequest } from './use-code-request';
import { useNumberEntry } from './use-number-entry';
import { useQuickSignIn } from './use-quick-sign-in';

/** For a member whom this phone knows. */
export function LoginScreen() {
  const { quick } = useLocalSearchParams<{ quick?: string }>();
  const { t, isRTL } = useI18n();
  const copyOf = useErrorCopy();
  const showError = useApiErrorToast();
  const biometric = useQuickSignIn(quick === '1');
  const signedIn = useSignedIn();
  const [remembered] = useState(rememberedNational);
  const { field, setError, submitTo } = useNumberEntry(() => '');
  const { send, loading, limited } = useCodeRequest({
    flow: 'signin',
    onRefused: (refusal, why) => {
      if (why === 'invalid' && !remembered) setError(copyOf(refusal).text);
      else showError(refusal);
    },
  });
  const sendCode = () => (remembered ? send(remembered) : submitTo(send));

  const back = () => land(signedIn ? '/welcome-back' : '/welcome');
  useHardwareBack(back);

  if (limited) return <RateLimited {...limited} />;
  if (biometric.covered) {
    return (
      <StoryGround testID="login-gate">
        <SplashLockup />
      </StoryGround>
    );
  }
  return (
    <RegScreen
      testID="login"
      gap={16}
      footer={
        <Button
          label={t('j1.login.sendCode')}
          loading={loading}
          notYet={biometric.state === 'success'}
          onPress={sendCode}
          testID="login-send-code"
        />
      }
    >
      <PushedHeader title={t('j1.login.title')} onBack={back} />
      <Txt v="screenTitle" size={23} accessibilityRole="header">
        {t('j1.login.welcome')}
      </Txt>
      {remembered ? (
        <View accessible accessibilityLabel={maskNational(remembered)}>
          <PhoneBox joined>
            <Txt size={17} tabular align={isRTL ? 'end' : 'start'}>
              {ltr(maskNational(remembered).slice(4))}
            </Txt>
          </PhoneBox>
        </View>
      ) : (
        <PhoneField
          {...field}
          // What is on its way can't be changed any more.
          onChange={(next) => loading || field.onChange(next)}
          joined
          label={t('j1.phone.label')}
          onSubmit={sendCode}
          testID="login-phone"
        />
      )}
      <Biometric {...biometric} onUseNumber={sendCode} />
    </RegScreen>
  );
}

type BiometricProps = Pick<ReturnType<typeof useQuickSignIn>, 'kind' | 'state' | 'prompt'> & {
  onUseNumber: () => void;
};

const WORDS = {
  fingerprint: { button: 'j1.login.withFingerprint', caption: 'j1.login.orFingerprint' },
  face: { button: 'j1.login.withFace', caption: 'j1.login.orFace' },
} as const;

function Biometric({ kind, state, prompt, onUseNumber }: BiometricProps) {
  const { t } = useI18n();
  const rm = useRm();
  if (!kind) return null;
  const { button, caption } = WORDS[kind];
  return (
    <View style={styles.biometric}>
      <BiometricButton kind={kind} state={state} label={t(button)} onPress={prompt} />
      {state === 'failed' ? (
        <Animated.View entering={fadeIn(rm, { duration: 200 })}>
          <TextLink
            kind="underlined"
            label={t('j1.login.useNumber')}
            onPress={onUseNumber}
            testID="login-use-number"
          />
        </Animated.View>
      ) : (
        <Txt
          size={12.5}
          lh={20}
          color="fg3"
          align="center"
          aria-live="polite"
          testID="login-bio-label"
          style={styles.caption}
        >
          {t(state === 'success' ? 'j1.login.success' : caption)}
        </Txt>
      )}
      {state === 'success' && <ArcLoader size={20} label={t('common.loading')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  biometric: { alignItems: 'center', gap: 6, marginTop: 8 },
  // As tall as the link that may take its place.
  caption: { marginVertical: 11 },
});
