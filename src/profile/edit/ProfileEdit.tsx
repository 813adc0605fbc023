import { Redirect, useLocalSearchParams } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { useGoBack } from '@/ui/use-go-back';

import { sectionHref } from '../links';

import { Editor, type EditorTab } from './Editor';
import { SectionEditor } from './SectionEditor';
import { isEditSection } from './sections';
import { WithMe } from './WithMe';

/** The hub, or with `focus` nothing but that section. */
export function ProfileEdit({ initialTab = 'edit' }: { initialTab?: EditorTab }) {
  const { focus } = useLocalSearchParams<{ focus?: string }>();
  const { t } = useI18n();
  const goBack = useGoBack();
  if (focus === 'photos' || focus === 'about') return <Redirect href={sectionHref(focus)} />;
  return (
    <WithMe title={t('j3.edit.title')} offlineTestID="profile-edit-offline">
      {(me) =>
        isEditSection(focus) ? (
          <SectionEditor key={focus} section={focus} me={me} onClose={goBack} />
        ) : (
          <Editor me={me} initialTab={initialTab} />
        )
      }
    </WithMe>
  );
}

export const PreviewAsOthers = () => <ProfileEdit initialTab="preview" />;
