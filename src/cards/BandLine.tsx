import { StyleSheet, View } from 'react-native';

import { DG } from '@/ui/glyphs/glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';

/** A short fact about a person, after its glyph. */
export function MetaItem({ icon, label }: { icon: GlyphComponent; label: string }) {
  return (
    <View style={styles.fact}>
      <Icon as={icon} size={16} color="fg2" />
      <Txt size={13} lh={20.8} weight={500} color="fg2" style={styles.text}>
        {label}
      </Txt>
    </View>
  );
}

/** How far away a person is. */
export function BandLine({ text }: { text: string }) {
  return (
    <View style={styles.band}>
      <MetaItem icon={DG.pin} label={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
  band: { marginTop: 4 },
});
