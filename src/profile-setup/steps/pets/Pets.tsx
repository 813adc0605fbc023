import { StyleSheet, View } from 'react-native';

import { NO_PET } from '@/core/wire/profile-options';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Chip } from '@/ui/atoms/Chip';
import { feedback } from '@/ui/feedback';
import { useTheme } from '@/ui/theme';

import { togglePet } from '../../lists';
import { PETS } from '../../options';
import { profileApi } from '../../profile-api';
import { useEditing } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { Rising } from '../Rising';

import { PetPhotoSlot } from './PetPhotoSlot';

export function Pets({ me, commit, skip }: StepProps<'pets'>) {
  const { t } = useI18n();
  const { dark } = useTheme();
  const editing = useEditing();
  const [pets, choose] = useUnfinished('pets', me.pets);
  const putOff = pets.length === 0 ? skip : undefined;

  const { busy, submit } = useCommit(async () => {
    if (!putOff) return commit({ pets });
    // Putting the step off leaves what was saved before, which the member has just taken back.
    if (me.pets.length) await profileApi.setPets([]);
    await putOff();
  });

  return (
    <StepShell
      busy={busy}
      testID="step-pets"
      title={t('j3.pets.title')}
      sub={t('j3.pets.sub')}
      subLh={21}
      gutter={20}
      compact
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.next')}
          busy={busy}
          onPress={submit}
          link={putOff && { kind: 'skip', label: t('j3.skip'), onPress: submit, testID: 'pets-skip' }}
          noSkip
          end={22}
        />
      }
    >
      <View style={styles.chips}>
        {PETS.map(({ key, icon }, index) => (
          <Rising key={key} index={index} style={styles.chip}>
            <Chip
              kind="pet"
              icon={icon}
              label={t(`j3.pets.${key}`)}
              selected={pets.includes(key)}
              onPress={() => {
                feedback('select');
                choose(togglePet(pets, key, NO_PET));
              }}
              testID={`pet-${key}`}
              style={dark && !pets.includes(key) && styles.clear}
            />
          </Rising>
        ))}
      </View>
      {pets.some((pet) => !NO_PET.has(pet)) && <PetPhotoSlot url={me.petPhoto?.url ?? null} />}
    </StepShell>
  );
}

const styles = StyleSheet.create({
  chip: { maxWidth: '100%' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  clear: { backgroundColor: 'transparent' },
});
