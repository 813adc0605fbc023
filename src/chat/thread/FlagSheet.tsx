import { SignOutIcon } from 'phosphor-react-native/src/icons/SignOut';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { SheetTop } from '@/ui/controls/headers';
import { DG } from '@/ui/glyphs/glyphs';
import { Sheet } from '@/ui/overlay/Sheet';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { ListRow } from '@/ui/rows/ListRow';

/** Its arrow turns with the direction of reading. */
const LeaveIcon: GlyphComponent = (glyph) => <Icon as={SignOutIcon} {...glyph} flipRtl />;

interface FlagSheetProps {
  open: boolean;
  /** A conversation that is over can only be reported. */
  closed: boolean;
  onClose: () => void;
  onReport: () => void;
  onBlock: () => void;
  onEnd: () => void;
}

export function FlagSheet({ open, closed, onClose, onReport, onBlock, onEnd }: FlagSheetProps) {
  const { t } = useI18n();
  const title = t('j5.thread.flag');
  return (
    <Sheet open={open} onClose={onClose} label={title} testID="j5-flag-sheet">
      <SheetTop title={title} />
      <View>
        <ListRow
          testID="j5-flag-report"
          icon={DG.report}
          label={t('j5.flag.report')}
          last={closed}
          onPress={onReport}
        />
        {!closed && (
          <>
            <ListRow testID="j5-flag-block" icon={DG.block} label={t('j5.flag.block')} onPress={onBlock} />
            <ListRow testID="j5-flag-end" icon={LeaveIcon} label={t('j5.flag.end')} last onPress={onEnd} />
          </>
        )}
      </View>
    </Sheet>
  );
}
