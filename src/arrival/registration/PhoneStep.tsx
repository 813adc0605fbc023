import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { nationalDigits, phoneFault } from '@/core/phone';
import { useSession } from '@/core/session';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor } from '@/shell/anchor';
import { Button } from '@/ui/controls/Button';
import { caretAtEnd } from '@/ui/fields/caret-at-end';
import { focusWithKeyboard } from '@/ui/keyboard-focus';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';

import { rememberedNational } from '../otp-session';
import { RateLimited } from '../RateLimited';
import { useCodeRequest } from '../use-code-request';

import { changeDraft, useRegistrationDraft } from './draft';
import { ErrorLine } from './kit/ErrorLine';
import { FieldLabel } from './kit/FieldLabel';
import { Helper } from './kit/Helper';
import { RegField } from './kit/RegField';
import { RegHeader } from './kit/RegHeader';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { editPhone, showPhone } from './phone-entry';
import { ReferralSection } from './ReferralSection';
import { useReferralEntry } from './use-referral-entry';
import { useStepBack } from './use-step-back';

const isSignedIn = () => useSession.getState().status === 'signedIn';

/** A member who stepped back to their number needs no new code; with another number they leave first. */
async function settleMember(national: string, inFront: () => boolean): Promise<boolean> {
  if (!isSignedIn()) return true;
  if (national === rememberedNational()) {
    await goToAnchor({ resume: false }, inFront);
    return false;
  }
  await useSession.getState().signOut();
  return true;
}

export function PhoneStep() {
  const { t } = useI18n();
  const toast = useToast();
  const copyOf = useErrorCopy();
  const phone = useRegistrationDraft((draft) => showPhone(nationalDigits(draft.phone)));
  const [firstTime] = useState(() => !useRegistrationDraft.getState().phone);
  const [error, setError] = useState<string | null>(null);
  const field = useRef<TextInput>(null);
  const referral = useReferralEntry();
  const back = useStepBack('/welcome');
  const { send, loading, limited } = useCodeRequest({
    flow: 'signup',
    before: settleMember,
    onRefused: (refusal) => setError(copyOf(refusal).text),
  });

  const change = (text: string) => {
    // What is on its way can't be changed any more.
    if (loading) return;
    changeDraft({ phone: editPhone(text, phone) });
    setError(null);
    // The retry of a failure would take the number as it was.
    toast.endComplaint();
  };

  const submit = () => {
    if (loading) return;
    const national = nationalDigits(phone);
    const fault = phoneFault(national);
    if (fault) {
      setError(t(fault));
      focusWithKeyboard(field.current);
      return;
    }
    setError(null);
    changeDraft(referral.kept(isSignedIn() && national === rememberedNational()));
    send(national);
  };

  if (limited) return <RateLimited {...limited} />;
  return (
    <RegScreen
      testID="signup-phone"
      footer={
        <Button
          label={t('common.continue')}
          onPress={submit}
          loading={loading}
          testID="signup-phone-continue"
        />
      }
    >
      <RegHeader step="phone" onBack={back} />
      <RegTitle title={t('j1.reg.phone.title')} sub={t('j1.reg.phone.sub')} />
      <FieldLabel>{t('j1.reg.phone.label')}</FieldLabel>
      <RegField
        ref={field}
        ltr
        accessibilityLabel={t('j1.reg.phone.label')}
        value={phone}
        onChangeText={change}
        // Typing, deleting and pasting happen at the end, after the code of the country.
        {...caretAtEnd(phone)}
        onSubmitEditing={submit}
        blurOnSubmit={false}
        error={error !== null}
        autoFocus={firstTime}
        keyboardType="phone-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        returnKeyType="done"
        testID="signup-phone-field"
      />
      {error && <ErrorLine testID="signup-phone-error">{error}</ErrorLine>}
      <Helper>{t('j1.reg.phone.helper')}</Helper>
      <ReferralSection entry={referral} />
    </RegScreen>
  );
}
