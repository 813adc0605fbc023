import type { ReactNode } from 'react';

import { IconTile } from '../atoms/IconTile';
import { RowChevron } from '../glyphs/small-glyphs';
import type { GlyphComponent } from '../Icon';

import { Pressed } from './Pressed';
import { RowText } from './RowText';

interface ProfileRowProps {
  icon: GlyphComponent;
  label: string;
  /** What a screen reader says in place of the label. */
  name?: string;
  pill?: ReactNode;
  onPress?: () => void;
  last?: boolean;
  testID?: string;
}

export function ProfileRow({ icon, label, name = label, pill, onPress, last, testID }: ProfileRowProps) {
  return (
    <Pressed minHeight={53} pad={[4, 0]} last={last} onPress={onPress} label={name} testID={testID}>
      <IconTile icon={icon} size={36} />
      <RowText label={label} />
      {pill}
      {onPress && <RowChevron />}
    </Pressed>
  );
}
