import { router, type ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';

import { queryClient } from '@/core/query-client';
import { reportError } from '@/core/telemetry/crash-reporter';
import { hideLaunchSplash } from '@/platform/view/splash';

import { ErrorGate } from './gates/ErrorGate';
import { Providers } from './Providers';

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
      <ErrorGate
        onRetry={() => void startOver()}
        onSupport={() => void startOver().then(() => router.push('/help'))}
      />
    </Providers>
  );
}
