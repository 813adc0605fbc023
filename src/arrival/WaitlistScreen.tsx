import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { auth } from '@/core/auth';
import { ApiError } from '@/core/errors';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { TextField } from '@/ui/fields/TextField';
import { TextLink } from '@/ui/links';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSeen } from '@/ui/sight';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useSupportContact } from '@/ui/use-support-contact';

import { RegScreen } from './registration/kit/RegScreen';
import { WaitlistScene } from './scenes/WaitlistScene';
import { StopMessage } from './StopMessage';

const looksLikeEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

/** For a number from a country where the service isn't open yet. */
export function WaitlistScreen() {
  const { t } = useI18n();
  return (
    <RegScreen testID="waitlist">
      <PushedHeader coralDot />
      <View style={styles.message}>
        <StopMessage scene={<WaitlistScene />} title={t('j1.waitlist.title')} body={t('j1.waitlist.body')} />
      </View>
      <JoinForm />
    </RegScreen>
  );
}

function JoinForm() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const contactSupport = useSupportContact();
  const [email, setEmail] = useState('');
  const [error, setError] = useState<string>();
  const [focused, setFocused] = useState(false);
  const field = useSeen(focused);
  const { busy, run } = useSingleFlight();

  const refuse = () => setError(t('errors.invalid_email'));
  const join = () => {
    const failed = (failure: unknown) => {
      if (failure instanceof ApiError && failure.code === 'invalid_email') refuse();
      else showError(failure, () => latest.current());
    };
    const address = email.trim();
    if (!looksLikeEmail(address)) return refuse();
    setError(undefined);
    run(() =>
      auth
        .joinWaitlist(address)
        .then(() => toast.show({ kind: 'success', text: t('j1.waitlist.joined') }), failed),
    );
  };
  // The toast sends what the field holds by then.
  const latest = useRef(join);
  useEffect(() => {
    latest.current = join;
  });

  return (
    <>
      <View ref={field}>
        <TextField
          label={t('j1.email.label')}
          placeholder={t('j1.email.placeholder')}
          value={email}
          onChangeText={(text) => {
            // What is on its way can't be changed any more.
            if (busy) return;
            setEmail(text);
            setError(undefined);
          }}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          ltr
          error={error}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          textContentType="emailAddress"
          returnKeyType="send"
          blurOnSubmit={false}
          onSubmitEditing={join}
          testID="waitlist-email"
        />
      </View>
      <View style={styles.actions}>
        <Button
          kind="ink"
          label={t('j1.waitlist.notify')}
          loading={busy}
          onPress={join}
          testID="waitlist-notify"
        />
        <TextLink
          kind="underlined"
          label={t('j1.support.short')}
          onPress={contactSupport}
          testID="waitlist-support"
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  message: { marginTop: 4, marginBottom: 8 },
  actions: { gap: 6, marginTop: 'auto', paddingTop: 8 },
});
