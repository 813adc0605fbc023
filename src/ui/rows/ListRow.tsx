import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import type { ReactNode } from 'react';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { IconTile } from '../atoms/IconTile';
import { Icon, type GlyphComponent } from '../Icon';

import { Pressed } from './Pressed';
import { RowText } from './RowText';

interface ListRowProps {
  icon: GlyphComponent;
  label: string;
  sub?: string;
  /** In place of the caret. */
  trailing?: ReactNode;
  /** Something was chosen here. */
  set?: boolean;
  onPress?: () => void;
  last?: boolean;
  testID?: string;
}

export function ListRow({ icon, label, sub, trailing, set, onPress, last, testID }: ListRowProps) {
  const { lang } = useI18n();
  const caret = onPress && <Icon as={CaretRightIcon} size={16} color="fg3" flipRtl />;
  return (
    <Pressed
      minHeight={57}
      pad={[4, 8]}
      last={last}
      onPress={onPress}
      label={listed(lang, label, sub)}
      testID={testID}
    >
      <IconTile icon={icon} set={set} />
      <RowText label={label} sub={sub} />
      {trailing ?? caret}
    </Pressed>
  );
}
