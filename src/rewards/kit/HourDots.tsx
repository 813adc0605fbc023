import { View } from 'react-native';

import { useTheme } from '@/ui/theme';

const TEN_WIDE = 10 * 8 + 9 * 4;

interface HourDotsProps {
  used: number;
  cap: number;
  label: string;
  /** How many of how many, in words. */
  value: string;
}

/** A dot for every action that counts within an hour; those already done are filled. */
export function HourDots({ used, cap, label, value }: HourDotsProps) {
  const { c } = useTheme();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={cap}
      aria-valuenow={used}
      aria-valuetext={value}
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 4, maxWidth: TEN_WIDE }}
    >
      {Array.from({ length: cap }, (_, i) => (
        <View
          key={i}
          style={{
            width: 8,
            height: 8,
            borderRadius: 4,
            borderWidth: 1.2,
            borderColor: c.fg,
            backgroundColor: i < used ? c.fg : undefined,
          }}
        />
      ))}
    </View>
  );
}
