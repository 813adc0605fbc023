import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const WEEK = 7;
/** Five rows for a month of 28 days too: the sheet keeps its height. */
const ROWS = [0, 1, 2, 3, 4].map((row) => row * WEEK);

interface DayGridProps {
  count: number;
  value: number | null;
  onChange: (day: number) => void;
  /** Spoken with the day. */
  monthName?: string;
}

export function DayGrid({ count, value, onChange, monthName }: DayGridProps) {
  const { c } = useTheme();
  const { t, digits } = useI18n();
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t('j2.dob.day')} style={{ gap: 4 }}>
      {ROWS.map((before) => (
        <View key={before} style={styles.row}>
          {Array.from({ length: WEEK }, (_, i) => {
            const day = before + i + 1;
            if (day > count) return <View key={day} style={styles.day} />;
            const selected = day === value;
            return (
              <PressableScale
                key={day}
                accessibilityRole="radio"
                accessibilityState={{ checked: selected }}
                accessibilityLabel={monthName ? t('j2.dob.dayLabel', { day, month: monthName }) : digits(day)}
                onPress={() => {
                  feedback('select');
                  onChange(day);
                }}
                testID={`dob-day-${day}`}
                style={[styles.day, selected && { backgroundColor: c.inkButton }]}
              >
                <Txt size={15} lh={24} weight={selected ? 700 : 400} color={selected ? 'onInkButton' : 'fg'}>
                  {digits(day)}
                </Txt>
              </PressableScale>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  day: { flex: 1, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
