import { useI18n } from '@/i18n/use-i18n';
import { exitApp } from '@/platform/back-button';
import { useHardwareBack } from '@/shell/use-hardware-back';

import { StopScreen } from './StopScreen';
import { StepsTo18 } from './scenes/StepsTo18';

/** The end of the road for somebody under 18. Their account is gone already. */
export function Under18() {
  const { t } = useI18n();
  useHardwareBack(exitApp);
  return (
    <StopScreen
      testID="under-18"
      scene={<StepsTo18 />}
      title={t('j2.under18.title')}
      body={t('j2.under18.body')}
      link={{ label: t('j2.under18.more'), testID: 'under-18-more' }}
    />
  );
}
