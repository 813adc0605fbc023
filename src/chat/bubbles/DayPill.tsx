import { StyleSheet, View } from 'react-native';

import { dayLabel } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { fanShadow, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

/** `floating`: over the messages, whose bubbles have the same ground. */
export function DayPill({ at, floating = false }: { at: number; floating?: boolean }) {
  const { c } = useTheme();
  const { lang } = useI18n();
  const now = useNow();
  return (
    <View
      style={[
        styles.pill,
        { backgroundColor: c.fill, borderColor: floating ? c.edge : c.fill },
        floating && fanShadow,
      ]}
    >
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
    paddingHorizontal: 11,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 999,
  },
});
