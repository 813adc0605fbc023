import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { GREGORIAN_MONTHS_EN_SHORT, JALALI_MONTHS_FA } from '@/i18n/dates';
import { useI18n } from '@/i18n/use-i18n';
import { feedback } from '@/ui/feedback';
import { riseItem, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

export const monthNames = { fa: JALALI_MONTHS_FA, en: GREGORIAN_MONTHS_EN_SHORT };

const ROWS = [
  [1, 2, 3, 4, 5, 6],
  [7, 8, 9, 10, 11, 12],
];

interface MonthGridProps {
  value: number | null;
  onChange: (month: number) => void;
}

export function MonthGrid({ value, onChange }: MonthGridProps) {
  const { t } = useI18n();
  const rm = useRm();
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t('j2.dob.month')} style={{ gap: 6 }}>
      {ROWS.map((months, row) => (
        <View key={row} style={styles.row}>
          {months.map((month, i) => (
            <Animated.View
              key={month}
              entering={row === 0 ? riseItem(rm, i) : undefined}
              style={styles.place}
            >
              <Month month={month} selected={month === value} onChange={onChange} />
            </Animated.View>
          ))}
        </View>
      ))}
    </View>
  );
}

interface MonthProps {
  month: number;
  selected: boolean;
  onChange: (month: number) => void;
}

function Month({ month, selected, onChange }: MonthProps) {
  const { c } = useTheme();
  const { lang, digits } = useI18n();
  const name = monthNames[lang][month - 1];
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={name}
      onPress={() => {
        feedback('select');
        onChange(month);
      }}
      testID={`dob-month-${month}`}
      style={styles.month}
    >
      <View style={[styles.circle, { backgroundColor: selected ? c.inkButton : c.fill }]}>
        <Txt size={16} lh={24} weight={selected ? 700 : 400} color={selected ? 'onInkButton' : 'fg'}>
          {digits(month)}
        </Txt>
      </View>
      <Txt
        size={12}
        lh={18}
        color={selected ? 'fg' : 'fg2'}
        align="center"
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={styles.name}
      >
        {name}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  place: { flex: 1 },
  month: { alignItems: 'center', gap: 2 },
  circle: {
    width: '100%',
    maxWidth: 46,
    aspectRatio: 1,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // On a narrow phone the longest name is wider than its place.
  name: { width: 66, maxWidth: 66 },
});
