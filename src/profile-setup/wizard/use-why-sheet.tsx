import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { Txt } from '@/ui/Txt';

import { useEditing } from './step-nav';
import type { StepLink } from './StepFooter';

/** "Why we ask": the link for a step's footer, which the editor leaves out, and the sheet it opens. */
export function useWhySheet(body: string) {
  const { t } = useI18n();
  const editing = useEditing();
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  const link: StepLink = {
    label: t('j3.why'),
    kind: 'why',
    testID: 'why-we-ask',
    onPress: () => setOpen(true),
  };

  return {
    link: editing ? undefined : link,
    sheet: (
      <Sheet
        open={open}
        onClose={close}
        label={t('j3.why')}
        padding={{ top: 12, side: 22 }}
        testID="why-sheet"
      >
        <SheetTop title={t('j3.why')} />
        <SheetScrollView>
          <Txt v="body" color="fg2">
            {body}
          </Txt>
        </SheetScrollView>
        <Button kind="outline" label={t('common.ok')} onPress={close} />
      </Sheet>
    ),
  };
}
