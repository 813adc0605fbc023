import { useRouter } from 'expo-router';
import { useState } from 'react';

import { registrationApi, useRegistration } from '@/core/registration-api';
import type { RegistrationState } from '@/core/wire/registration';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { OutOfReach } from '@/ui/OutOfReach';

import { changeDraft, useRegistrationDraft } from './draft';
import { CheckCard } from './kit/CheckCard';
import { ErrorLine } from './kit/ErrorLine';
import { RegHeader } from './kit/RegHeader';
import { RegLoading } from './kit/RegLoading';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { useMemberStep } from './use-member-step';
import { useSaveStep } from './use-save-step';
import { useStepBack } from './use-step-back';
import { useStepState } from './use-step-state';

export function AgreementsStep() {
  useMemberStep();
  const { data, isPending } = useRegistration();
  return isPending ? <RegLoading /> : <AgreementsForm saved={data} />;
}

/** A version counts as accepted as long as no newer one is in force. */
const agreedIn = (saved: RegistrationState | undefined) => ({
  terms: !!saved?.termsVersion && saved.termsVersion === saved.current.termsVersion,
  privacy: !!saved?.privacyVersion && saved.privacyVersion === saved.current.privacyVersion,
  marketing: saved?.termsVersion ? saved.marketingOptIn : useRegistrationDraft.getState().marketing,
});

function AgreementsForm({ saved }: { saved: RegistrationState | undefined }) {
  const { t } = useI18n();
  const router = useRouter();
  // The versions the member sees: newer ones have to be accepted again.
  const [versions] = useState(saved?.current);
  const [agreed, setAgreed] = useStepState('agreements', [versions, saved?.marketingOptIn], () =>
    agreedIn(saved),
  );
  const [refused, setRefused] = useState(false);
  const back = useStepBack('/signup/phone');

  const toggle = (agreement: keyof typeof agreed) => {
    feedback('select');
    const next = { ...agreed, [agreement]: !agreed[agreement] };
    setAgreed(next);
    changeDraft({ marketing: next.marketing });
    setRefused(false);
  };

  const { submit, saving } = useSaveStep(() => {
    if (!agreed.terms || !agreed.privacy) {
      setRefused(true);
      return null;
    }
    return async () => {
      const current = versions ?? (await registrationApi.readAgain()).current;
      return (await registrationApi.agreements({ ...current, marketingOptIn: agreed.marketing })).step;
    };
  });

  return (
    <RegScreen
      testID="signup-agreements"
      footer={
        <Button loading={saving} label={t('common.continue')} onPress={submit} testID="agreements-continue" />
      }
    >
      <RegHeader step="agreements" onBack={back} />
      <RegTitle title={t('j1.reg.agree.title')} sub={t('j1.reg.agree.sub')} />
      <OutOfReach when={saving} style={{ gap: 12 }}>
        <CheckCard
          checked={agreed.terms}
          onToggle={() => toggle('terms')}
          title={t('j1.reg.agree.terms')}
          meta={t('j1.reg.agree.required')}
          link={{ label: t('j1.reg.agree.readTerms'), onPress: () => router.push('/terms') }}
          error={refused && !agreed.terms}
          testID="agree-terms"
        />
        <CheckCard
          checked={agreed.privacy}
          onToggle={() => toggle('privacy')}
          title={t('j1.reg.agree.privacy')}
          meta={t('j1.reg.agree.required')}
          link={{
            label: t('j1.reg.agree.readPrivacy'),
            onPress: () => router.push('/terms?section=s-privacy'),
          }}
          error={refused && !agreed.privacy}
          testID="agree-privacy"
        />
        <CheckCard
          checked={agreed.marketing}
          onToggle={() => toggle('marketing')}
          title={t('j1.reg.agree.marketing')}
          meta={t('j1.reg.agree.marketingMeta')}
          testID="agree-marketing"
        />
        {refused && (
          <ErrorLine glyph={false} testID="agreements-error">
            {t(agreed.terms ? 'j1.reg.agree.errorPrivacy' : 'j1.reg.agree.errorTerms')}
          </ErrorLine>
        )}
      </OutOfReach>
    </RegScreen>
  );
}
