import type { ReactNode } from 'react';
import { View } from 'react-native';

import { DgKnock } from '../glyphs/glyphs';
import { Icon, type GlyphComponent } from '../Icon';
import { useTheme } from '../theme';

const sizes = {
  36: { radius: 10, glyph: 20 },
  40: { radius: 12, glyph: 22 },
  44: { radius: 14, glyph: 24 },
  56: { radius: 18, glyph: 26 },
  60: { radius: 18, glyph: 28 },
  72: { radius: 22, glyph: 28 },
} as const;

interface IconTileProps {
  icon?: GlyphComponent;
  size?: keyof typeof sizes;
  /** Something was chosen: the tile is filled. */
  set?: boolean;
  /** In place of the icon. */
  children?: ReactNode;
}

export function IconTile({ icon, size = 40, set = false, children }: IconTileProps) {
  const { c } = useTheme();
  const { radius, glyph } = sizes[size];
  const ground = set ? 'fg' : 'fill';
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: radius,
        backgroundColor: c[ground],
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <DgKnock color={ground}>
        {children ??
          (icon && (
            <Icon as={icon} size={glyph} color={set ? 'canvas' : 'fg'} weight={set ? 'fill' : 'regular'} />
          ))}
      </DgKnock>
    </View>
  );
}
