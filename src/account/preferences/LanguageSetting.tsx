import { View } from 'react-native';

import { translate, type Lang } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { FocusTarget } from '@/ui/FocusTarget';
import { useToast } from '@/ui/overlay/use-toast';
import { PageScreen } from '@/ui/page-scaffolds';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { RadioRow } from '@/ui/rows/RadioRow';

import { Note } from './Note';

const LANGUAGES = [
  { id: 'fa', name: 'persian' },
  { id: 'en', name: 'english' },
] as const;

export function LanguageSetting() {
  const { t, lang, switchLanguage } = useI18n();
  const toast = useToast();

  async function choose(target: Lang) {
    if (target === lang) return;
    await switchLanguage(target);
    toast.show({ kind: 'success', text: translate(target, 'shell.switchedKeepsPlace') });
  }

  return (
    <PageScreen title={t('j7.lang.title')} coralDot testID="language-setting">
      <View role="radiogroup" accessibilityLabel={t('j7.lang.title')}>
        <GroupedCard>
          {LANGUAGES.map(({ id, name }) => (
            <FocusTarget key={id} id={id}>
              <RadioRow
                label={t(`j7.lang.${name}`)}
                sub={t(`j7.lang.${name}Sub`)}
                selected={id === lang}
                onPress={() => void choose(id)}
                testID={`language-${id}`}
              />
            </FocusTarget>
          ))}
        </GroupedCard>
      </View>
      <Note>{t('j7.lang.note')}</Note>
    </PageScreen>
  );
}
