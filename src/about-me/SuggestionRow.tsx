import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Pressed } from '@/ui/rows/Pressed';
import { Txt } from '@/ui/Txt';

import type { Field } from './fields';
import { FIELD_ICON } from './icons';

/** Names a fact that is still missing. */
export function SuggestionRow({ field, onPress }: { field: Field; onPress: () => void }) {
  const { t } = useI18n();
  const label = t(`about.label.${field}`);
  return (
    <Pressed minHeight={56} pad={[0, 8]} label={label} onPress={onPress} testID={`about-suggest-${field}`}>
      <IconTile icon={FIELD_ICON[field]} />
      <Txt v="rowLabel" style={{ flex: 1 }}>
        {label}
      </Txt>
      <RowChevron size={16} />
    </Pressed>
  );
}
