import { useI18n } from '@/i18n/use-i18n';
import { Dialog } from '@/ui/overlay/Dialog';

interface ToneDialogProps {
  open: boolean;
  onEdit: () => void;
  onSend: () => void;
  testID: string;
}

/** Before words that may upset their reader. */
export function ToneDialog({ open, onEdit, onSend, testID }: ToneDialogProps) {
  const { t } = useI18n();
  return (
    <Dialog
      open={open}
      title={t('j5.tone.text.other')}
      confirm={{ label: t('j5.tone.send'), kind: 'ink', onPress: onSend, testID: `${testID}-send` }}
      cancel={{ label: t('j5.tone.edit'), onPress: onEdit, testID: `${testID}-edit` }}
      testID={testID}
    />
  );
}
