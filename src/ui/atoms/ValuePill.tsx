import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Icon, type GlyphComponent } from '../Icon';
import { useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

interface Kind {
  height: number;
  ground?: ColorRole;
  border?: ColorRole;
  ink: ColorRole;
  size: number;
  weight: number;
}

const kinds = {
  filled: { height: 30, ground: 'inkButton', ink: 'onInkButton', size: 12.5, weight: 600 },
  soft: { height: 32, ground: 'fill', ink: 'fg', size: 12.5, weight: 500 },
  outline: { height: 32, border: 'edge', ink: 'fg', size: 13, weight: 500 },
  hidden: { height: 30, border: 'edge', ink: 'fg', size: 12.5, weight: 600 },
} satisfies Record<string, Kind>;

interface ValuePillProps {
  label: string;
  kind?: keyof typeof kinds;
  icon?: GlyphComponent;
  /** In place of the icon. */
  lead?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export function ValuePill({ label, kind = 'filled', icon, lead, style }: ValuePillProps) {
  const { c } = useTheme();
  const look: Kind = kinds[kind];
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 5,
          maxWidth: '100%',
          minHeight: look.height,
          paddingHorizontal: 11,
          borderRadius: 999,
          backgroundColor: look.ground && c[look.ground],
        },
        look.border && { borderWidth: 1, borderColor: c[look.border] },
        style,
      ]}
    >
      {lead ?? (icon && <Icon as={icon} size={kind === 'soft' ? 15 : 16} color={look.ink} />)}
      <Txt
        size={look.size}
        lh={20}
        weight={look.weight}
        color={look.ink}
        numberOfLines={1}
        style={{ flexShrink: 1 }}
      >
        {label}
      </Txt>
    </View>
  );
}
