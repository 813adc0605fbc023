import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { TextLink } from '@/ui/links';
import { Sheet } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

interface RerecordSheetProps {
  open: boolean;
  onConfirm: () => void;
  onClose: () => void;
}

export function RerecordSheet({ open, onConfirm, onClose }: RerecordSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet
      open={open}
      onClose={onClose}
      label={t('j3.voice.sheetTitle')}
      ground="overlay"
      testID="voice-confirm"
    >
      <SheetTop title={t('j3.voice.sheetTitle')} />
      <Txt v="body" color="fg2">
        {t('j3.voice.sheetBody')}
      </Txt>
      <Button label={t('j3.voice.sheetConfirm')} onPress={onConfirm} testID="voice-confirm-yes" />
      <TextLink kind="underlined" label={t('j3.cancel')} onPress={onClose} />
    </Sheet>
  );
}
