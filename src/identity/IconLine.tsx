import { StyleSheet, View } from 'react-native';

import { Icon, type GlyphComponent } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';

/** One point of a card: a glyph and its sentence. */
export function IconLine({ icon, text }: { icon: GlyphComponent; text: string }) {
  return (
    <View style={styles.row}>
      <Icon as={icon} size={20} color="fg2" />
      <Txt size={14} lh={24} style={styles.text}>
        {text}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
