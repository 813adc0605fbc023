import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { isMobile } from '@/core/phone';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { focusWithKeyboard } from '@/ui/keyboard-focus';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { Txt } from '@/ui/Txt';

import { useOtpSession } from './otp-session';
import { PhoneField } from './PhoneField';
import { RateLimited } from './RateLimited';
import { RegScreen } from './registration/kit/RegScreen';
import { TermsLine } from './TermsLine';
import { useCodeRequest } from './use-code-request';

/** Signs in with any Iranian mobile number. */
export function Phone() {
  const { t } = useI18n();
  const copyOf = useErrorCopy();
  const field = useRef<TextInput>(null);
  const [national, setNational] = useState(() => useOtpSession.getState().session?.national ?? '');
  const [error, setError] = useState<string>();
  const { send, loading, limited } = useCodeRequest({
    flow: 'signin',
    onRefused: (refusal) => setError(copyOf(refusal).text),
  });

  const change = (next: string) => {
    setNational(next);
    setError(undefined);
  };
  const submit = () => {
    if (isMobile(national)) {
      setError(undefined);
      send(national);
    } else {
      setError(t('errors.invalid_phone'));
      focusWithKeyboard(field.current);
    }
  };

  if (limited) return <RateLimited {...limited} />;
  return (
    <RegScreen
      testID="phone"
      footer={
        <>
          <Button
            size={48}
            label={t('common.continue')}
            loading={loading}
            onPress={submit}
            testID="phone-continue"
          />
          <TermsLine />
        </>
      }
    >
      <PushedHeader />
      <Txt v="screenTitle" accessibilityRole="header">
        {t('j1.phone.title')}
      </Txt>
      <Txt size={14} color="fg2" style={{ marginTop: -8 }}>
        {t('j1.phone.sub')}
      </Txt>
      <PhoneField
        ref={field}
        national={national}
        onChange={change}
        error={error}
        label={t('j1.phone.label')}
        autoFocus
        onSubmit={submit}
      />
    </RegScreen>
  );
}
