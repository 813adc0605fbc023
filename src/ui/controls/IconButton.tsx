import type { StyleProp, ViewStyle } from 'react-native';

import { DgKnock } from '../glyphs/glyphs';
import { Icon, type GlyphComponent, type GlyphWeight } from '../Icon';
import { PressableScale } from '../PressableScale';
import { onPhoto, resolveColor, useTheme, type ColorRef } from '../theme';

interface Variant {
  ground?: ColorRef;
  glyph: ColorRef;
  border?: boolean;
}

const variants = {
  plain: { glyph: 'fg' },
  onPhoto: { ground: onPhoto.control, glyph: onPhoto.mark },
  close: { ground: onPhoto.close, glyph: onPhoto.mark },
  fill: { ground: 'fill', glyph: 'fg' },
  raised: { ground: 'raised', glyph: 'fg' },
  outline: { glyph: 'fg', border: true },
} satisfies Record<string, Variant>;

const hangs = { start: { marginStart: -10 }, end: { marginEnd: -10 } } as const;

export interface IconButtonProps {
  icon: GlyphComponent;
  label: string;
  onPress: () => void;
  variant?: keyof typeof variants;
  size?: number;
  /** Size of the glyph. */
  glyph?: number;
  color?: ColorRef;
  weight?: GlyphWeight;
  flipRtl?: boolean;
  /** Lets the glyph, not its touch area, line up with the edge of the content. */
  hang?: keyof typeof hangs;
  selected?: boolean;
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({
  icon,
  label,
  onPress,
  variant = 'plain',
  size = 44,
  glyph,
  color,
  weight,
  flipRtl,
  hang,
  selected,
  disabled = false,
  testID,
  style,
}: IconButtonProps) {
  const { c } = useTheme();
  const look: Variant = variants[variant];
  const glyphSize = glyph ?? (variant === 'close' ? 16 : size >= 44 ? 22 : 20);
  const drawing = (
    <Icon as={icon} size={glyphSize} color={color ?? look.glyph} weight={weight} flipRtl={flipRtl} />
  );
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ disabled, selected }}
      disabled={disabled}
      onPress={onPress}
      hitSlop={Math.max(0, (44 - size) / 2)}
      testID={testID}
      style={[
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: look.ground && resolveColor(c, look.ground),
          opacity: disabled ? 0.45 : 1,
        },
        look.border && { borderWidth: 1, borderColor: c.edge },
        hang && hangs[hang],
        style,
      ]}
    >
      {look.ground ? <DgKnock color={look.ground}>{drawing}</DgKnock> : drawing}
    </PressableScale>
  );
}
