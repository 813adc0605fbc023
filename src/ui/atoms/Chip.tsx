import type { AccessibilityRole, StyleProp, ViewStyle } from 'react-native';

import { DgKnock } from '../glyphs/glyphs';
import { IconSelect, type GlyphComponent } from '../Icon';
import { PressableScale, touchSlop } from '../PressableScale';
import { useTheme, type ColorRole } from '../theme';
import { Txt } from '../Txt';

interface Kind {
  height: number;
  pad: number;
  size: number;
  weight: number;
  selectedWeight: number;
  glyph?: number;
}

const kinds = {
  filter: { height: 42, pad: 12, size: 13.5, weight: 500, selectedWeight: 600 },
  preference: { height: 46, pad: 16, size: 14, weight: 500, selectedWeight: 600 },
  tint: { height: 46, pad: 16, size: 14, weight: 500, selectedWeight: 600 },
  pet: { height: 46, pad: 14, size: 14, weight: 500, selectedWeight: 600, glyph: 20 },
  suggestion: { height: 42, pad: 12, size: 13.5, weight: 400, selectedWeight: 400 },
  choice: { height: 40, pad: 14, size: 14, weight: 400, selectedWeight: 600 },
  raised: { height: 37, pad: 14, size: 13.5, weight: 700, selectedWeight: 700 },
} satisfies Record<string, Kind>;

type ChipKind = keyof typeof kinds;

interface Colors {
  border: ColorRole;
  ground?: ColorRole;
  ink: ColorRole;
}

const ink: Colors = { border: 'inkButton', ground: 'inkButton', ink: 'onInkButton' };
const idle: Colors = { border: 'edge', ink: 'fg' };
const raised: Colors = { border: 'edge', ground: 'raised', ink: 'fg' };
const tinted: Colors = { border: 'fg', ground: 'fill', ink: 'fg' };

const colors: Record<ChipKind, { off: Colors; on: Colors }> = {
  filter: { off: idle, on: ink },
  choice: { off: idle, on: ink },
  preference: { off: idle, on: ink },
  tint: { off: idle, on: tinted },
  pet: { off: raised, on: tinted },
  suggestion: { off: idle, on: idle },
  raised: { off: raised, on: raised },
};

interface ChipProps {
  label: string;
  /** Follows the label, fainter. */
  suffix?: string;
  accessibilityLabel?: string;
  selected?: boolean;
  onPress?: () => void;
  kind?: ChipKind;
  icon?: GlyphComponent;
  role?: AccessibilityRole;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  tabular?: boolean;
  /** Regular weight, selected or not. */
  plain?: boolean;
}

export function Chip({
  label,
  suffix,
  accessibilityLabel = label,
  selected = false,
  onPress,
  kind = 'filter',
  icon,
  role = 'checkbox',
  testID,
  style,
  tabular,
  plain = false,
}: ChipProps) {
  const { c } = useTheme();
  const { height, pad, size, weight, selectedWeight, glyph = 16 }: Kind = kinds[kind];
  const look = colors[kind][selected ? 'on' : 'off'];
  return (
    <PressableScale
      accessibilityRole={role}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={role === 'button' ? {} : { checked: selected }}
      onPress={onPress}
      hitSlop={touchSlop(height)}
      testID={testID}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 6,
          maxWidth: '100%',
          minHeight: height,
          paddingHorizontal: pad,
          borderRadius: 999,
          borderWidth: 1,
          borderColor: c[look.border],
          backgroundColor: look.ground && c[look.ground],
        },
        style,
      ]}
    >
      {icon && (
        <DgKnock color={look.ground ?? 'canvas'}>
          <IconSelect as={icon} size={glyph} color={look.ink} selected={selected} />
        </DgKnock>
      )}
      <Txt
        size={size}
        lh={21}
        weight={plain ? 400 : selected ? selectedWeight : weight}
        tabular={tabular}
        color={look.ink}
        align="center"
        style={{ flexShrink: 1 }}
      >
        {label}
      </Txt>
      {suffix && (
        <Txt size={size} lh={21} color={look.ink} style={{ opacity: 0.75 }}>
          {suffix}
        </Txt>
      )}
    </PressableScale>
  );
}
