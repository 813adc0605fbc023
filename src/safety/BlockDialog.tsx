import { useEffect, useRef } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { Dialog } from '@/ui/overlay/Dialog';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { afterBlock } from './block-change';
import { safetyApi } from './safety-api';

interface BlockDialogProps {
  open: boolean;
  userId: string;
  name: string;
  onClose: () => void;
  onBlocked?: () => void;
}

/** Every block of a person is confirmed here. */
export function BlockDialog({ open, userId, name, onClose, onBlocked }: BlockDialogProps) {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  // A late answer may find the screen gone, or the dialog asking about someone else.
  const about = useRef<string>(null);
  useEffect(() => {
    about.current = userId;
    return () => void (about.current = null);
  }, [userId]);

  function blocked() {
    afterBlock(userId);
    const current = about.current === userId;
    if (current) onClose();
    toast.show({ kind: 'success', text: t('j6.u.blockedToast') });
    if (current) onBlocked?.();
  }

  const block = () => run(() => safetyApi.block(userId).then(blocked, (error) => showError(error, block)));

  return (
    <Dialog
      open={open}
      testID="block-dialog"
      title={t('j6.block.title', { name })}
      body={t('j6.block.body')}
      stacked
      cancelLink
      topFromMiddle={150}
      confirm={{
        label: t('j6.block.confirm'),
        kind: 'brick',
        loading: busy,
        onPress: block,
        testID: 'block-confirm',
      }}
      cancel={{ label: t('j6.block.cancel'), onPress: onClose, testID: 'block-cancel' }}
    />
  );
}
