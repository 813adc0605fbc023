import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { phoneFault } from '@/core/phone';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { usePhoneInput } from '@/ui/fields/phone-input';
import { TextField } from '@/ui/fields/TextField';
import { DL } from '@/ui/motion';
import { useApiErrorToast, useErrorCopy } from '@/ui/overlay/error-copy';
import { useFadeRise } from '@/ui/states/use-fade-rise';
import { useTheme } from '@/ui/theme';
import { useSingleFlight } from '@/ui/use-single-flight';

import { requestOutcome } from './code-outcomes';
import { requestCode, type OtpSession } from './otp-session';
import { changeDraft } from './registration/draft';
import { showPhone } from './registration/phone-entry';

interface FixNumberCardProps {
  session: Pick<OtpSession, 'national' | 'flow'>;
  /** From then on the code goes to another number. */
  onFixed: () => void;
  onCancel: () => void;
  /** True when the error ends the road and is dealt with. */
  stoppedBy: (error: unknown) => boolean;
}

/** Puts a mistyped number right without leaving the code screen. */
export function FixNumberCard({ session, onFixed, onCancel, stoppedBy }: FixNumberCardProps) {
  const { c, dark, card } = useTheme();
  const { t } = useI18n();
  // Not an entering animation: while it is hidden for one, a field in a browser can't take the focus.
  const rise = useFadeRise({ duration: DL.rise.duration });
  const copyOf = useErrorCopy();
  const showError = useApiErrorToast();
  const [national, setNational] = useState(session.national);
  const [error, setError] = useState<string>();
  const { busy, run } = useSingleFlight();
  const input = usePhoneInput(national, (next) => {
    // What is on its way can't be changed any more.
    if (busy) return;
    setNational(next);
    setError(undefined);
  });

  // A number whose card was closed again must not become the session's.
  const leaving = useRef<AbortController>(null);
  useEffect(() => {
    const controller = new AbortController();
    leaving.current = controller;
    return () => controller.abort();
  }, []);

  const request = async (retry: () => void) => {
    const signal = leaving.current?.signal;
    try {
      await requestCode(national, session.flow, signal);
      if (session.flow === 'signup') changeDraft({ phone: showPhone(national) });
      onFixed();
    } catch (failure) {
      if (signal?.aborted || stoppedBy(failure)) return;
      const { to } = requestOutcome(failure);
      if (to === 'invalid' || to === 'cooldown') setError(copyOf(failure).text);
      else showError(failure, retry);
    }
  };

  const saveFix = () => {
    const fault = phoneFault(national);
    setError(fault ? t(fault) : undefined);
    if (!fault) run(() => request(saveFix));
  };

  return (
    <Animated.View
      testID="fix-number"
      style={[
        styles.card,
        { backgroundColor: c.raised, borderColor: c.edge },
        !dark && { boxShadow: card.boxShadow },
        rise,
      ]}
    >
      <TextField
        {...input}
        label={t('j1.otp.fixLabel')}
        prefix="+98"
        ltr
        tabular
        autoFocus
        error={error}
        onSubmitEditing={saveFix}
        testID="fix-number-field"
      />
      <View style={styles.buttons}>
        <Button kind="outline" size={44} label={t('common.cancel')} onPress={onCancel} testID="fix-cancel" />
        <Button
          size={44}
          width="flex"
          label={t('j1.otp.fixSave')}
          loading={busy}
          onPress={saveFix}
          testID="fix-save"
        />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14, padding: 16, borderWidth: 1, borderRadius: 20 },
  buttons: { flexDirection: 'row', gap: 10 },
});
