import { router } from 'expo-router';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';

export function EditButton() {
  const { t } = useI18n();
  return (
    <Button
      kind="outline"
      size={44}
      width="hug"
      label={t('j7.profile.edit')}
      labelSize={14}
      labelWeight={600}
      onPress={() => router.push('/profile/edit')}
      testID="j7-edit"
    />
  );
}
