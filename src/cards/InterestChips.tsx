import { StyleSheet, View } from 'react-native';

import { useLabels } from '@/i18n/labels';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export function InterestChips({ subs }: { subs: readonly string[] }) {
  const { c } = useTheme();
  const { interest } = useLabels();
  const labelled = subs.filter((sub) => interest(sub));
  if (!labelled.length) return null;
  return (
    <View style={styles.chips}>
      {labelled.map((sub) => (
        <View key={sub} style={[styles.chip, { borderColor: c.edge }]}>
          <Txt size={13} lh={20}>
            {interest(sub)}
          </Txt>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { minHeight: 38, paddingHorizontal: 14, borderRadius: 999, borderWidth: 1, justifyContent: 'center' },
});
