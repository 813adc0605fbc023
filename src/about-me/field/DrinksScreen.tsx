import { View } from 'react-native';

import type { OwnAbout } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { AlcoholPicker } from '../pickers/choices';
import { ShowOnProfile } from '../pickers/kit';

import { FieldFrame } from './FieldFrame';
import { useFieldDraft } from './use-field-draft';

export function DrinksScreen({ about }: { about: OwnAbout | null }) {
  const { t } = useI18n();
  const goBack = useGoBack();
  const { draft, set, busy, saveThen } = useFieldDraft('alcohol', about);
  return (
    <FieldFrame
      testID="about-field-alcohol"
      button={
        <Button
          label={t('about.field.save')}
          loading={busy}
          onPress={() => saveThen(goBack)}
          testID="about-field-save"
        />
      }
    >
      <View>
        <Txt v="screenTitle" accessibilityRole="header">
          {t('about.alcohol.title')}
        </Txt>
        <Txt size={14} color="fg2">
          {t('about.alcohol.sub')}
        </Txt>
      </View>
      <View style={{ gap: 16, marginTop: 8 }}>
        <AlcoholPicker draft={draft} set={set} />
        <ShowOnProfile value={draft.alcoholVisible} onChange={(alcoholVisible) => set({ alcoholVisible })} />
      </View>
    </FieldFrame>
  );
}
