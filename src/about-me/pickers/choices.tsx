import { StyleSheet, View } from 'react-native';

import {
  ALCOHOL,
  EDU_FIELD_MAX,
  EDUCATION,
  EXERCISE,
  HOOKAH,
  RELIGION_OTHER_MAX,
  RELIGIONS,
  SMOKING,
  UNDISCLOSED,
} from '@/core/wire/about';
import type { Religion } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { feedback } from '@/ui/feedback';
import { Icon } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';

import type { PickerProps } from '../field/draft';
import { HookahIcon } from '../HookahIcon';
import { NOT_TOLD_ICON, religionIcon } from '../icons';

import { ANSWER_ICON } from './answer-icons';
import { ChoiceGrid } from './ChoiceGrid';
import { ChoiceTile } from './ChoiceTile';
import { CounterField } from './CounterField';
import { PreferNot, PrivateNote, Ruled } from './kit';

export function AlcoholPicker({ draft, set }: PickerProps) {
  return (
    <ChoiceGrid
      group="alcohol"
      kind="drink"
      columns={2}
      values={[...ALCOHOL, UNDISCLOSED]}
      iconOf={(value) => ANSWER_ICON.alcohol[value]}
      chosen={draft.alcohol}
      onChoose={(alcohol) => set({ alcohol })}
    />
  );
}

export function ExercisePicker({ draft, set }: PickerProps) {
  return (
    <ChoiceGrid
      group="exercise"
      kind="circle"
      columns={2}
      values={EXERCISE}
      iconOf={(value) => ANSWER_ICON.exercise[value]}
      chosen={draft.exercise}
      onChoose={(exercise) => set({ exercise })}
    >
      <PreferNot selected={draft.exercise === UNDISCLOSED} onPress={() => set({ exercise: UNDISCLOSED })} />
    </ChoiceGrid>
  );
}

export function EducationPicker({ draft, set }: PickerProps) {
  const { t } = useI18n();
  return (
    <>
      <ChoiceGrid
        group="education"
        kind="edu"
        columns={3}
        values={[...EDUCATION, UNDISCLOSED]}
        iconOf={(value) => ANSWER_ICON.education[value]}
        chosen={draft.education}
        onChoose={(education) =>
          set({ education, ...(education === UNDISCLOSED && { educationField: null }) })
        }
      />
      {draft.education && draft.education !== UNDISCLOSED && (
        <View style={styles.captioned}>
          <Txt v="groupLabel" color="fg3">
            {t('about.education.field')}
          </Txt>
          <CounterField
            value={draft.educationField ?? ''}
            onChangeText={(educationField) => set({ educationField })}
            max={EDU_FIELD_MAX}
            label={t('about.education.field')}
            testID="about-education-field"
          />
        </View>
      )}
    </>
  );
}

export function ReligionPicker({ draft, set }: PickerProps) {
  const { t } = useI18n();
  const choose = (religion: Religion) =>
    set({ religion, ...(religion !== 'other' && { religionOther: null }) });
  return (
    <>
      <ChoiceGrid
        group="religion"
        kind="row"
        columns={2}
        values={RELIGIONS}
        iconOf={religionIcon}
        chosen={draft.religion}
        onChoose={choose}
      >
        <ChoiceTile
          kind="row"
          center
          icon={NOT_TOLD_ICON}
          label={t('about.field.undisclosed')}
          selected={draft.religion === UNDISCLOSED}
          onPress={() => choose(UNDISCLOSED)}
          testID="about-religion-undisclosed"
        />
      </ChoiceGrid>
      {draft.religion === 'other' && (
        <CounterField
          autoFocus
          value={draft.religionOther ?? ''}
          onChangeText={(religionOther) => set({ religionOther })}
          max={RELIGION_OTHER_MAX}
          label={t('about.religion.otherLabel')}
          testID="about-religion-other-name"
        />
      )}
      <PrivateNote text={t('about.religion.note')} />
    </>
  );
}

export function SmokingPicker({ draft, set }: PickerProps) {
  const { t } = useI18n();
  const toggleHookah = (hookah: string) => {
    feedback('select');
    set({ hookah: hookah === draft.hookah ? null : hookah });
  };
  return (
    <>
      <ChoiceGrid
        group="smoking"
        kind="circle46"
        columns={2}
        values={SMOKING}
        iconOf={(value) => ANSWER_ICON.smoking[value]}
        chosen={draft.smoking}
        onChoose={(smoking) => set({ smoking })}
      >
        <PreferNot selected={draft.smoking === UNDISCLOSED} onPress={() => set({ smoking: UNDISCLOSED })} />
      </ChoiceGrid>
      <Ruled>
        <View style={styles.row}>
          <Icon as={HookahIcon} size={18} />
          <Txt v="chip" weight={700}>
            {t('about.hookah.label')}
          </Txt>
          <Txt v="meta" color="fg3">
            {t('about.hookah.optional')}
          </Txt>
        </View>
        <View accessibilityRole="radiogroup" accessibilityLabel={t('about.hookah.label')} style={styles.row}>
          {HOOKAH.map((value) => (
            <Chip
              key={value}
              role="radio"
              icon={ANSWER_ICON.hookah[value]}
              label={t(`about.hookah.${value}`)}
              accessibilityLabel={`${t('about.hookah.label')}: ${t(`about.hookah.${value}`)}`}
              selected={value === draft.hookah}
              onPress={() => toggleHookah(value)}
              testID={`about-hookah-${value}`}
            />
          ))}
        </View>
      </Ruled>
    </>
  );
}

const styles = StyleSheet.create({
  captioned: { gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
