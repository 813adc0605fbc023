import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { Txt } from '@/ui/Txt';

import { useOtpSession } from './otp-session';
import { PhoneField } from './PhoneField';
import { RateLimited } from './RateLimited';
import { RegScreen } from './registration/kit/RegScreen';
import { TermsLine } from './TermsLine';
import { useCodeRequest } from './use-code-request';
import { useNumberEntry } from './use-number-entry';

/** Signs in with any Iranian mobile number. */
export function PhoneScreen() {
  const { t } = useI18n();
  const copyOf = useErrorCopy();
  const { field, setError, submitTo } = useNumberEntry(
    () => useOtpSession.getState().session?.national ?? '',
  );
  const { send, loading, limited } = useCodeRequest({
    flow: 'signin',
    onRefused: (refusal) => setError(copyOf(refusal).text),
  });
  const submit = () => submitTo(send);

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
        {...field}
        // What is on its way can't be changed any more.
        onChange={(next) => loading || field.onChange(next)}
        label={t('j1.phone.label')}
        autoFocus
        onSubmit={submit}
      />
    </RegScreen>
  );
}
