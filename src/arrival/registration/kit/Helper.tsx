import { StyleSheet, View } from 'react-native';

import { Dg } from '@/ui/glyphs/glyphs';
import { Txt } from '@/ui/Txt';

/** A hint beside a field. */
export function Helper({ children, small = false }: { children: string; small?: boolean }) {
  const color = small ? 'fg3' : 'fg2';
  return (
    <View style={styles.row}>
      <View style={styles.glyph}>
        <Dg name="info" size={small ? 14 : 16} color={color} />
      </View>
      <Txt size={small ? 12 : 13} lh={20} color={color} style={styles.text}>
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  glyph: { height: 20, justifyContent: 'center' },
  text: { flex: 1 },
});
