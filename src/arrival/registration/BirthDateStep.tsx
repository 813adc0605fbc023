import { useState } from 'react';

import { registrationApi, useRegistration } from '@/core/registration-api';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { OutOfReach } from '@/ui/OutOfReach';

import { calendarOf, isComplete, pickOfSaved, toGregorian } from './birth-date';
import { BirthDateSheet } from './BirthDateSheet';
import { FieldLabel } from './kit/FieldLabel';
import { Helper } from './kit/Helper';
import { PickerField } from './kit/PickerField';
import { RegHeader } from './kit/RegHeader';
import { RegLoading } from './kit/RegLoading';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { useMemberStep } from './use-member-step';
import { useSaveStep } from './use-save-step';
import { useStepBack } from './use-step-back';
import { useStepState } from './use-step-state';

export function BirthDateStep() {
  useMemberStep();
  const { data, isPending } = useRegistration();
  return isPending ? <RegLoading /> : <BirthDateForm saved={data?.birthDate ?? null} />;
}

function BirthDateForm({ saved }: { saved: string | null }) {
  const { t, lang, date } = useI18n();
  const [pick, setPick] = useStepState(`birth-date.${lang}`, saved, () => pickOfSaved(lang, saved));
  const [open, setOpen] = useState(false);
  const back = useStepBack('/signup/agreements');

  const { submit, saving } = useSaveStep(() => {
    if (!isComplete(pick)) {
      setOpen(true);
      return null;
    }
    feedback('select');
    return async () => (await registrationApi.birthDate({ calendar: calendarOf(lang), ...pick })).step;
  });

  return (
    <RegScreen
      testID="signup-birth-date"
      footer={
        <Button loading={saving} label={t('common.continue')} onPress={submit} testID="birth-date-continue" />
      }
    >
      <RegHeader step="birth_date" onBack={back} />
      <RegTitle title={t('j1.reg.dob.title')} />
      <OutOfReach when={saving} style={{ gap: 12 }}>
        <FieldLabel>{t('j1.reg.dob.label')}</FieldLabel>
        <PickerField
          label={t('j1.reg.dob.label')}
          value={isComplete(pick) ? date(toGregorian(lang, pick)) : undefined}
          onPress={() => setOpen(true)}
          testID="birth-date-field"
        />
        <Helper>{t('j1.reg.dob.helper')}</Helper>
      </OutOfReach>
      <BirthDateSheet
        open={open}
        value={pick}
        onClose={() => setOpen(false)}
        onDone={(date) => {
          setPick(date);
          setOpen(false);
        }}
      />
    </RegScreen>
  );
}
