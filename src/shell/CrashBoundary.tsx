import { router, type ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';

import { reportError } from '@/core/crash-reporter';
import { queryClient } from '@/core/query-client';
import { useI18n } from '@/i18n/use-i18n';
import { hideLaunchSplash } from '@/platform/splash';

import { GateScreen } from './gates/GateScreen';
import { Providers } from './Providers';
import { ErrorScene } from './scenes/ErrorScene';

/** Takes the place of the whole app when drawing any of it fails. */
export function CrashBoundary({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    reportError(error);
    hideLaunchSplash();
  }, [error]);

  const startOver = () => {
    // What can't be drawn may well be what the service answered.
    queryClient.clear();
    return retry();
  };
  return (
    <Providers>
      <CrashScreen retry={startOver} />
    </Providers>
  );
}

function CrashScreen({ retry }: Pick<ErrorBoundaryProps, 'retry'>) {
  const { t } = useI18n();
  return (
    <GateScreen
      testID="gate-error"
      scene={<ErrorScene />}
      title={t('j9.generic.title')}
      body={t('j9.generic.body')}
      primary={{ label: t('common.retry'), testID: 'gate-error-retry', onPress: () => void retry() }}
      link={{
        label: t('j9.generic.support'),
        testID: 'gate-error-support',
        onPress: () => void retry().then(() => router.push('/help')),
      }}
    />
  );
}
