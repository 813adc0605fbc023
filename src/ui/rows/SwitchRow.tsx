import type { ReactNode } from 'react';
import { View } from 'react-native';

import { IconTile } from '../atoms/IconTile';
import { Icon, type GlyphComponent } from '../Icon';

import { Pressed } from './Pressed';
import { ROOMY_SUB, RowText } from './RowText';
import { Switch } from './Switch';

interface SwitchRowProps {
  icon?: GlyphComponent;
  label: string;
  sub?: string;
  error?: string;
  /** Placed by the switch's own corners. */
  badge?: ReactNode;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** The whole row fades and takes no press; a disabled one does, unless this is false. */
  dim?: boolean;
  /** Size of the icon in its tile. */
  glyph?: number;
  padTop?: number;
  padBottom?: number;
  last?: boolean;
  testID?: string;
}

/** Only the switch itself takes presses. */
export function SwitchRow({
  icon,
  label,
  sub,
  error,
  badge,
  value,
  onValueChange,
  disabled = false,
  dim = disabled,
  glyph = 22,
  padTop = 8,
  padBottom = 8,
  last,
  testID,
}: SwitchRowProps) {
  return (
    <Pressed
      minHeight={64}
      pad={[0, 0]}
      last={last}
      label={label}
      style={{ paddingTop: padTop, paddingBottom: padBottom, opacity: dim ? 0.45 : 1 }}
    >
      {icon && (
        <IconTile>
          <Icon as={icon} size={glyph} />
        </IconTile>
      )}
      <RowText label={label} sub={sub} error={error} subType={ROOMY_SUB} />
      <View>
        <Switch
          value={value}
          onValueChange={onValueChange}
          label={label}
          disabled={disabled || dim}
          testID={testID}
        />
        {badge}
      </View>
    </Pressed>
  );
}
