import type { Ref } from 'react';
import { StyleSheet, View, type TextProps } from 'react-native';

import { Dg, type DgName } from '@/ui/glyphs/glyphs';
import { useTheme, type ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface GlyphLineProps extends Pick<TextProps, 'accessibilityRole' | 'aria-live' | 'testID'> {
  glyph?: DgName;
  color: ColorRole;
  small?: boolean;
  children: string;
  ref?: Ref<View>;
}

const LINE = 20;

/** A short text with its glyph before the first line. */
export function GlyphLine({ glyph, color, small = false, children, ref, ...text }: GlyphLineProps) {
  const { fontScale } = useTheme();
  return (
    <View ref={ref} style={styles.row}>
      {glyph && (
        <View style={[styles.glyph, { height: LINE * Math.min(2, fontScale) }]}>
          <Dg name={glyph} size={small ? 14 : 16} color={color} />
        </View>
      )}
      <Txt {...text} size={small ? 12 : 13} lh={LINE} color={color} style={styles.text}>
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  glyph: { justifyContent: 'center' },
  text: { flex: 1 },
});
