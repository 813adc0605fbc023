import { useEffect, useEffectEvent } from 'react';

import { useMemberId } from '@/core/member';
import { useI18n } from '@/i18n/use-i18n';
import { isRestricted, useBootState } from '@/shell/boot-state';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';

import { deliverReports, onRestrictionEnd } from './unsent-reports';

/** Runs for the life of the app: sends the reports whose form was left, or ended with the app, before they arrived. */
export function useReportDelivery(): void {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const member = useMemberId();
  const onArrived = useEffectEvent(() => toast.show({ kind: 'success', text: t('j6.submitted.title') }));
  const onRefused = useEffectEvent(showError);
  // What waits may be another member's, until the service has said who is signed in.
  useEffect(
    () =>
      member === null
        ? undefined
        : deliverReports({ onArrived: () => onArrived(), onRefused: (error) => onRefused(error) }),
    [member],
  );

  const restricted = useBootState(isRestricted);
  useEffect(() => {
    if (!restricted) onRestrictionEnd();
  }, [restricted]);
}
