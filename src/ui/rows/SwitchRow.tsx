import { IconTile } from '../atoms/IconTile';
import type { GlyphComponent } from '../Icon';

import { Pressed } from './Pressed';
import { RowText } from './RowText';
import { Switch } from './Switch';

interface SwitchRowProps {
  icon?: GlyphComponent;
  label: string;
  sub?: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  last?: boolean;
  testID?: string;
}

/** Only the switch itself takes presses. */
export function SwitchRow({
  icon,
  label,
  sub,
  value,
  onValueChange,
  disabled = false,
  last,
  testID,
}: SwitchRowProps) {
  return (
    <Pressed minHeight={64} pad={[0, 8]} last={last} label={label} style={disabled && { opacity: 0.45 }}>
      {icon && <IconTile icon={icon} />}
      <RowText label={label} sub={sub} subType={{ size: 12.5, lh: 22 }} />
      <Switch value={value} onValueChange={onValueChange} label={label} disabled={disabled} testID={testID} />
    </Pressed>
  );
}
