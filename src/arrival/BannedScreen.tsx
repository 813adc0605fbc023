import { useI18n } from '@/i18n/use-i18n';

import { BannedScene } from './scenes/BannedScene';
import { StopScreen } from './StopScreen';

export function BannedScreen() {
  const { t } = useI18n();
  return (
    <StopScreen
      testID="banned"
      scene={<BannedScene />}
      title={t('j1.banned.title')}
      body={t('j1.banned.body')}
    />
  );
}
