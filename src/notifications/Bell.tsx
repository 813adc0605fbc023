import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Dg } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

interface BellProps {
  unread: boolean;
  onPress: () => void;
  testID?: string;
}

export function Bell({ unread, onPress, testID }: BellProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <PressableScale
      accessibilityLabel={t(unread ? 'j9.bell.unread' : 'j9.bell')}
      onPress={onPress}
      testID={testID}
      style={styles.press}
    >
      <Dg name="bell" size={24} />
      {unread && <View style={[styles.dot, { backgroundColor: c.fg, borderColor: c.canvas }]} />}
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  press: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', top: 10, end: 10, width: 12, height: 12, borderRadius: 6, borderWidth: 2 },
});
