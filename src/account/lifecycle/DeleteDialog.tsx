import { accountApi } from '@/core/account-api';
import { onWayOut } from '@/core/session';
import type { IsoTime } from '@/core/wire/common';
import { useI18n } from '@/i18n/use-i18n';
import { sendLastReports } from '@/safety/report/unsent-reports';
import { longDate } from '@/ui/format-time';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { useSingleFlight } from '@/ui/use-single-flight';

import { logOut } from './log-out';
import { useUnsentNote } from './use-unsent-note';

interface DeleteDialogProps {
  open: boolean;
  onClose: () => void;
  onPauseInstead: () => void;
}

export function DeleteDialog({ open, onClose, onPauseInstead }: DeleteDialogProps) {
  const { t, lang } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const withUnsent = useUnsentNote();

  async function remove() {
    // After the deletion the service may hear nothing more of this member.
    await sendLastReports();
    await accountApi.requestDeletion().then(leave, showError);
  }

  async function leave(dueAt: IsoTime | null) {
    onClose();
    await logOut();
    if (!dueAt) return;
    const date = longDate(dueAt, lang, { year: false });
    toast.show({ kind: 'info', text: t('j7.delete.scheduled', { date }) });
  }

  function pauseInstead() {
    onClose();
    onPauseInstead();
  }

  return (
    <>
      <Dialog
        open={open}
        testID="delete-dialog"
        title={t('j7.delete.dialogTitle')}
        body={withUnsent(t('j7.delete.dialogBody'))}
        stacked
        cancelLink
        confirm={{
          label: t('j7.delete.pauseInstead'),
          kind: 'ink',
          onPress: pauseInstead,
          testID: 'delete-pause',
        }}
        secondary={{
          label: t('j7.delete.confirm'),
          kind: 'brick',
          loading: busy,
          onPress: () => run(() => onWayOut(remove)),
          testID: 'delete-confirm',
        }}
        cancel={{ label: t('j7.delete.cancel'), onPress: onClose, testID: 'delete-cancel' }}
      />
      <LoadingOverlay visible={busy && !open} />
    </>
  );
}
