import { StyleSheet, View } from 'react-native';

import { dayLabel } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

export function DayPill({ at }: { at: number }) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const now = useNow();
  return (
    <View style={[styles.pill, { backgroundColor: c.fill }]}>
      <Txt v="caption" color="fg2" align="center">
        {dayLabel(at, now, lang)}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    marginVertical: 4,
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: 999,
  },
});
