import { useI18n } from '@/i18n/use-i18n';
import { Dialog } from '@/ui/overlay/Dialog';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { useSingleFlight } from '@/ui/use-single-flight';

import { logOut } from './log-out';
import { useUnsentNote } from './use-unsent-note';

export function LogoutDialog({ open, onClose }: { open: boolean; onClose: () => void }) {
  const { t } = useI18n();
  const withUnsent = useUnsentNote();
  const { busy, run } = useSingleFlight();
  const confirm = () => {
    onClose();
    run(logOut);
  };
  return (
    <>
      <Dialog
        open={open}
        testID="logout-dialog"
        title={t('j7.logout.title')}
        body={withUnsent(t('j7.logout.body'))}
        confirm={{ label: t('j7.logout.confirm'), kind: 'ink', onPress: confirm, testID: 'logout-confirm' }}
        cancel={{ label: t('j7.logout.stay'), onPress: onClose, testID: 'logout-stay' }}
      />
      {/* On a bad line the farewell to the service takes seconds. */}
      <LoadingOverlay visible={busy} />
    </>
  );
}
