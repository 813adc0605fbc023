import { View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { useTheme } from '@/ui/theme';

/** A glance on its way to a phone that is locked. */
export function PhoneLock() {
  const { c } = useTheme();
  return (
    <View aria-hidden>
      <Svg width={170} height={120} fill="none">
        <Circle cx={22} cy={66} r={8} fill={c.fg} />
        <Path
          d="M36 62 Q56 50 76 56"
          stroke={c.fg2}
          strokeWidth={2}
          strokeLinecap="round"
          strokeDasharray="5 5"
        />
        <Rect x={84} y={4} width={58} height={106} rx={12} stroke={c.fg} strokeWidth={3} />
        <Rect x={104} y={12} width={18} height={3} rx={1.5} fill={c.fg2} />
        <Path d="M104 62 V52 A9 9 0 0 1 122 52 V62" stroke={c.fg2} strokeWidth={2.5} />
        <Rect x={98} y={60} width={30} height={28} rx={5} stroke={c.fg2} strokeWidth={2.5} fill={c.fill} />
        <Circle cx={113} cy={74} r={3} fill={c.fg} />
      </Svg>
    </View>
  );
}
