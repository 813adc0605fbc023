import { StyleSheet, View } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface LinkCardProps {
  icon: GlyphComponent;
  title: string;
  sub: string;
  onPress: () => void;
  testID?: string;
}

/** Leads to another points screen. */
export function LinkCard({ icon, title, sub, onPress, testID }: LinkCardProps) {
  const { lang } = useI18n();
  const { c } = useTheme();
  return (
    <PressableScale
      accessibilityRole="link"
      accessibilityLabel={listed(lang, title, sub)}
      onPress={onPress}
      testID={testID}
      style={[styles.card, { backgroundColor: c.raised, borderColor: c.edge }]}
    >
      <IconTile icon={icon} />
      <View style={styles.text}>
        <Txt v="rowLabelStrong">{title}</Txt>
        <Txt v="meta" color="fg3">
          {sub}
        </Txt>
      </View>
      <RowChevron size={16} />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 1,
  },
  text: { flex: 1, gap: 2 },
});
