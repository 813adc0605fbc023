import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { registrationApi, useRegistration } from '@/core/registration-api';
import type { Gender } from '@/core/wire/common';
import type { RegistrationBasics } from '@/core/wire/registration';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { focusWithKeyboard } from '@/ui/keyboard-focus';
import { OutOfReach } from '@/ui/OutOfReach';
import { Txt } from '@/ui/Txt';

import { CitySheet } from './CitySheet';
import { basicsRequest, MAX_NAME, missingIn, savedEssentials, withGender, type Missing } from './essentials';
import { ChoiceChip } from './kit/ChoiceChip';
import { ChoiceGroup } from './kit/ChoiceGroup';
import { ErrorLine } from './kit/ErrorLine';
import { FieldLabel } from './kit/FieldLabel';
import { Helper } from './kit/Helper';
import { PickerField } from './kit/PickerField';
import { RegField } from './kit/RegField';
import { RegHeader } from './kit/RegHeader';
import { RegLoading } from './kit/RegLoading';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { useMemberStep } from './use-member-step';
import { useSaveStep } from './use-save-step';
import { useStepBack } from './use-step-back';
import { useStepState } from './use-step-state';

type Choices = readonly (readonly [Gender, TextKey])[];

const I_AM: Choices = [
  ['woman', 'j1.reg.basics.woman'],
  ['man', 'j1.reg.basics.man'],
  ['another', 'j1.reg.basics.another'],
];
const SHOW_ME: Choices = [
  ['man', 'j1.reg.basics.men'],
  ['woman', 'j1.reg.basics.women'],
  ['another', 'j1.reg.basics.anotherShow'],
];

const NOTHING_MISSING: Missing = { name: false, gender: false, showMe: false };

export function EssentialsStep() {
  useMemberStep();
  const { data, isPending } = useRegistration();
  return isPending ? <RegLoading /> : <EssentialsForm saved={data?.basics} />;
}

function EssentialsForm({ saved }: { saved: RegistrationBasics | null | undefined }) {
  const { t, lang } = useI18n();
  const [form, setForm] = useStepState('essentials', saved, () => savedEssentials(lang, saved));
  const [missing, setMissing] = useState(NOTHING_MISSING);
  const [cityOpen, setCityOpen] = useState(false);
  const nameField = useRef<TextInput>(null);
  const back = useStepBack('/signup/birth-date');

  const changeName = (text: string) => {
    setForm({ ...form, name: text.slice(0, MAX_NAME) });
    setMissing({ ...missing, name: false });
  };
  const chooseGender = (gender: Gender) => {
    const next = withGender(form, gender);
    setForm(next);
    setMissing({ ...missing, gender: false, showMe: missing.showMe && !next.showMe });
  };
  const chooseShowMe = (showMe: Gender) => {
    setForm({ ...form, showMe, chosen: true });
    setMissing({ ...missing, showMe: false });
  };

  const { submit, saving } = useSaveStep(() => {
    const now = missingIn(form);
    setMissing(now);
    if (now.name) focusWithKeyboard(nameField.current);
    if (now.name || now.gender || now.showMe) return null;
    const body = basicsRequest(form);
    if (!body) setCityOpen(true);
    return body && (async () => (await registrationApi.basics(body)).registration.step);
  });

  return (
    <RegScreen
      testID="signup-essentials"
      gap={10}
      footerScrolls
      footer={
        <Button loading={saving} label={t('j1.reg.basics.create')} onPress={submit} testID="basics-create" />
      }
    >
      <RegHeader step="basics" onBack={back} />
      <RegTitle title={t('j1.reg.basics.title')} size={24} />
      <OutOfReach when={saving} style={{ gap: 10 }}>
        <FieldLabel>{t('j1.reg.basics.name')}</FieldLabel>
        <RegField
          ref={nameField}
          accessibilityLabel={t('j1.reg.basics.name')}
          value={form.name}
          onChangeText={changeName}
          error={missing.name}
          maxLength={MAX_NAME}
          autoCapitalize="words"
          autoComplete="given-name"
          textContentType="givenName"
          returnKeyType="done"
          testID="basics-name"
        />
        {missing.name && <ErrorLine testID="basics-name-error">{t('j1.reg.basics.nameError')}</ErrorLine>}
        <Helper>{t('j1.reg.basics.nameHelper')}</Helper>

        <Choice
          label={t('j1.reg.basics.iam')}
          helper={t('j1.reg.basics.iamHelper')}
          choices={I_AM}
          value={form.gender}
          onChange={chooseGender}
          missing={missing.gender}
          testID="basics-iam"
        />
        <Choice
          label={t('j1.reg.basics.showMe')}
          helper={t('j1.reg.basics.showMeHelper')}
          choices={SHOW_ME}
          value={form.showMe}
          onChange={chooseShowMe}
          missing={missing.showMe}
          testID="basics-show"
        />

        <FieldLabel>{t('j1.reg.basics.city')}</FieldLabel>
        <PickerField
          label={t('j1.reg.basics.city')}
          value={form.city?.name}
          onPress={() => setCityOpen(true)}
          testID="basics-city"
        />
        <Helper>{t('j1.reg.basics.cityHelper')}</Helper>

        <Txt size={12} lh={20} color="fg3">
          {t('j1.reg.basics.next')}
        </Txt>
      </OutOfReach>
      <CitySheet
        open={cityOpen}
        onClose={() => setCityOpen(false)}
        onPick={(city) => {
          setForm({ ...form, city });
          setCityOpen(false);
        }}
      />
    </RegScreen>
  );
}

interface ChoiceProps {
  label: string;
  helper: string;
  choices: Choices;
  value: Gender | null;
  onChange: (value: Gender) => void;
  missing: boolean;
  testID: string;
}

function Choice({ label, helper, choices, value, onChange, missing, testID }: ChoiceProps) {
  const { t } = useI18n();
  return (
    <>
      <FieldLabel>{label}</FieldLabel>
      <Helper small>{helper}</Helper>
      <ChoiceGroup label={label}>
        {choices.map(([choice, text]) => (
          <ChoiceChip
            key={choice}
            label={t(text)}
            selected={choice === value}
            error={missing}
            onPress={() => {
              feedback('select');
              onChange(choice);
            }}
            testID={`${testID}-${choice}`}
          />
        ))}
      </ChoiceGroup>
      {missing && (
        <ErrorLine glyph={false} testID={`${testID}-error`}>
          {t('j1.reg.basics.pickOne')}
        </ErrorLine>
      )}
    </>
  );
}
