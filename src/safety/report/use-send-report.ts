import { useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import { newClientId } from '@/core/client-id';
import type { ReportRequest, ReportResult } from '@/core/wire/safety';
import { useI18n } from '@/i18n/use-i18n';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { keepReport, leaveForm, mayPass, openForm, sendReport } from './unsent-reports';

/** Sends what a form holds. `kept`: it hasn't got through, and goes by itself once the form is left. */
export function useSendReport(personId: string, request: ReportRequest) {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const navigation = useNavigation();
  const { busy, run } = useSingleFlight();
  const [id] = useState(newClientId);
  const [result, setResult] = useState<ReportResult>();
  const [kept, setKept] = useState(false);
  const sending = useRef(Promise.resolve());

  // What goes later, by the toast's "Try again" or by itself, is the form as it is by then.
  const latest = useRef({ id, personId, request });
  useEffect(() => {
    latest.current = { id, personId, request };
    if (kept) keepReport(latest.current);
  }, [id, personId, request, kept]);

  useEffect(() => {
    openForm(id);
    return () => void sending.current.then(() => leaveForm(id));
  }, [id]);

  function arrived(answer: ReportResult) {
    setResult(answer);
    if (!navigation.isFocused()) toast.show({ kind: 'success', text: t('j6.submitted.title') });
  }

  const send = () => {
    if (!navigation.isFocused()) return;
    const failed = (error: unknown) => {
      setKept(mayPass(error));
      if (navigation.isFocused()) showError(error, send);
      else if (!mayPass(error)) showError(error);
    };
    run(() => {
      setKept(false);
      sending.current = sendReport(latest.current).then(arrived, failed);
      return sending.current;
    });
  };

  return { send, busy, kept, result };
}
