import { StyleSheet, View } from 'react-native';

import { useRegistration } from '@/core/registration-api';
import { useSession } from '@/core/session';
import type { RegistrationStep } from '@/core/wire/registration';
import { ltr } from '@/i18n/bidi';
import { hasText } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { firstLoadState } from '@/shell/first-load';
import { land } from '@/shell/navigate';
import { Lockup } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Dg } from '@/ui/glyphs/glyphs';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { clearDraft, useAdoptServerReferral, useRegistrationDraft } from './draft';
import { RegCard } from './kit/RegCard';
import { STEP_LABELS } from './kit/RegHeader';
import { RegLoading } from './kit/RegLoading';
import { RegScreen } from './kit/RegScreen';
import { nextRoute, resumeChecklist, stepsLeft, type StepProgress } from './rules';
import { useMemberStep } from './use-member-step';

/** Where a member with an unfinished registration comes back to. */
export function ResumeScreen() {
  useMemberStep();
  const { t } = useI18n();
  const copyOf = useErrorCopy();
  const registration = useRegistration();
  const { data, error, refetch } = registration;
  useAdoptServerReferral(data?.referral);
  const { busy: leaving, run } = useSingleFlight();

  const startOver = () =>
    run(async () => {
      clearDraft();
      await useSession
        .getState()
        .signOut()
        .catch(() => {});
      land('/signup/phone');
    });

  const state = firstLoadState(registration);
  if (state === 'loading') return <RegLoading />;
  return (
    <RegScreen
      testID="signup-resume"
      footer={
        <>
          {data ? (
            <Button
              label={t('j1.reg.resume.continue')}
              disabled={leaving}
              onPress={() => land(nextRoute(data.step))}
              testID="resume-continue"
            />
          ) : (
            <Button label={t('common.retry')} onPress={() => void refetch()} testID="resume-retry" />
          )}
          <Button
            kind="outline"
            label={t('j1.reg.resume.restart')}
            loading={leaving}
            onPress={startOver}
            testID="resume-restart"
          />
        </>
      }
    >
      <View style={styles.head}>
        <Lockup />
      </View>
      <View style={styles.space} />
      <Txt size={26} lh={39} weight={900} accessibilityRole="header">
        {t('j1.reg.resume.title')}
      </Txt>
      {data ? (
        <Progress step={data.step} />
      ) : (
        <Txt color="fg2">{state === 'network' ? t('j9.network.body') : copyOf(error).text}</Txt>
      )}
      <View style={styles.space} />
    </RegScreen>
  );
}

function Progress({ step }: { step: RegistrationStep }) {
  const { t, tn } = useI18n();
  const kept = useRegistrationDraft((draft) =>
    draft.referralState === 'REJECTED' ? '' : draft.referralCode,
  );
  const count = Math.min(3, Math.max(1, stepsLeft(step)));
  const word = `j1.reg.count.${count}`;
  const body = step === 'agreements' ? 'j1.reg.resume.bodyAgreements' : 'j1.reg.resume.body';
  return (
    <>
      <Txt color="fg2">
        {step === 'photo'
          ? t('j1.reg.resume.bodyPhoto')
          : tn(body, count, { count: hasText(word) ? t(word) : count })}
      </Txt>
      <RegCard>
        {resumeChecklist(step).map((progress) => (
          <StepRow key={progress.step} {...progress} />
        ))}
      </RegCard>
      {kept !== '' && (
        <Txt size={13} lh={22} color="fg2" testID="resume-referral">
          {t('j1.reg.resume.referral', { code: ltr(kept) })}
        </Txt>
      )}
    </>
  );
}

function StepRow({ step, done }: StepProgress) {
  const { t } = useI18n();
  const color = done ? 'fg2' : 'fg';
  const label = t(STEP_LABELS[step]);
  return (
    <View
      accessible
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={done}
      style={styles.row}
    >
      <Dg name={done ? 'check' : 'clock'} size={18} color={color} />
      <Txt size={15} lh={24} weight={done ? 400 : 700} color={color}>
        {label}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 44, justifyContent: 'center' },
  space: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
