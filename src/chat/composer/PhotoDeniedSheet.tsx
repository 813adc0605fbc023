import { useI18n } from '@/i18n/use-i18n';
import { openAppSettings } from '@/platform/open';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

interface PhotoDeniedSheetProps {
  open: boolean;
  onClose: () => void;
  onCamera: () => void;
}

export function PhotoDeniedSheet({ open, onClose, onCamera }: PhotoDeniedSheetProps) {
  const { t, lang } = useI18n();
  const title = t('j5.attach.denied.title');
  const choice = (name: 'settings' | 'camera' | 'close', action?: () => unknown) => (
    <Button
      testID={`j5-attach-denied-${name}`}
      kind={name === 'settings' ? 'ink' : 'outline'}
      size={52}
      label={t(`j5.attach.denied.${name}`)}
      onPress={() => {
        onClose();
        action?.();
      }}
    />
  );
  return (
    <Sheet open={open} onClose={onClose} label={title} testID="j5-attach-denied">
      <SheetTop title={title} mark={false} />
      <SheetScrollView>
        <Txt size={14} lh={lang === 'fa' ? 25 : 22} color="fg2">
          {t('j5.attach.denied.body')}
        </Txt>
      </SheetScrollView>
      {choice('settings', openAppSettings)}
      {choice('camera', onCamera)}
      {choice('close')}
    </Sheet>
  );
}
