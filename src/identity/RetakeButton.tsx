import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';

import { retakeSelfie } from './routing';

export function RetakeButton() {
  const { t } = useI18n();
  return <Button label={t('j2b.remind.cta')} onPress={retakeSelfie} testID="j2b-retake" />;
}
