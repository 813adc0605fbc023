import { useState } from 'react';

import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { StepNavProvider } from '@/profile-setup/wizard/step-nav';
import { useToast } from '@/ui/overlay/use-toast';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { EDIT_SECTIONS, editNav, type EditSection, type SectionEdit, type SectionValues } from './sections';

interface SectionEditorProps<Key> {
  section: Key;
  me: MyProfile;
  onClose: () => void;
}

/** One step of the wizard by itself. A save that ends after the member has left is told, but closes nothing. */
export function SectionEditor<Key extends EditSection>({ section, me, onClose }: SectionEditorProps<Key>) {
  const { t } = useI18n();
  const toast = useToast();
  const [saved, setSaved] = useState(false);
  useOnceInFront(saved, onClose);

  const { title, Step, save }: SectionEdit<SectionValues[Key]> = EDIT_SECTIONS[section];

  async function commit(value: SectionValues[Key]) {
    await save(value);
    toast.show({ kind: 'success', text: t('j3.edit.saved') });
    setSaved(true);
  }

  return (
    <StepNavProvider value={{ ...editNav(t(title)), back: onClose }}>
      <Step me={me} commit={commit} />
    </StepNavProvider>
  );
}
