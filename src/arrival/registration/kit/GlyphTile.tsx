import { View } from 'react-native';

import { Dg, DgKnock, type DgName } from '@/ui/glyphs/glyphs';
import { useTheme } from '@/ui/theme';

export function GlyphTile({ glyph, size }: { glyph: DgName; size: 34 | 48 }) {
  const { c } = useTheme();
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size * 0.3,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: c.selected,
      }}
    >
      <DgKnock color="selected">
        <Dg name={glyph} size={size / 2} />
      </DgKnock>
    </View>
  );
}
