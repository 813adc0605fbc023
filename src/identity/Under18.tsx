import { useRouter } from 'expo-router';

import { StopMessage } from '@/arrival/StopMessage';
import { useI18n } from '@/i18n/use-i18n';
import { exitApp } from '@/platform/back-button';
import { useHardwareBack } from '@/shell/use-hardware-back';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';

import { StepsTo18 } from './StepsTo18';

/** The end of the road for somebody under 18. Their account is gone already. */
export function Under18() {
  const { t } = useI18n();
  const router = useRouter();
  useHardwareBack(exitApp);
  return (
    <Screen
      scroll
      testID="under-18"
      gutter={34}
      gap={14}
      contentStyle={{ flexGrow: 1, justifyContent: 'center' }}
    >
      <StopMessage scene={<StepsTo18 />} title={t('j2.under18.title')} body={t('j2.under18.body')} />
      <TextLink
        kind="underlined"
        label={t('j2.under18.more')}
        onPress={() => router.push('/help')}
        testID="under-18-more"
      />
    </Screen>
  );
}
