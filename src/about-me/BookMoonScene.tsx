import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { useI18n } from '@/i18n/use-i18n';
import { useTheme } from '@/ui/theme';

const BOOK = 'M48 68 C39 61 26 60 14 63 V88 C26 85 39 86 48 93 C57 86 70 85 82 88 V63 C70 60 57 61 48 68 V93';
const LINES = 'M22 70 Q32 68.5 40 73 M22 78 Q32 76.5 40 81 M74 70 Q64 68.5 56 73 M74 78 Q64 76.5 56 81';
const MOON = 'M84 6 A11 11 0 1 0 95 21 A9.5 9.5 0 0 1 84 6 Z';

/** Someone who reads by moonlight. */
export function BookMoonScene({ size, radius }: { size: number; radius: number }) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  return (
    <View
      aria-hidden
      style={[
        styles.ground,
        { width: size, height: size, borderRadius: radius, backgroundColor: c.well },
        isRTL && styles.mirrored,
      ]}
    >
      <Svg
        width={size * 0.7}
        height={size * 0.7}
        viewBox="0 0 100 100"
        fill="none"
        stroke={c.fg}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        <Circle cx={48} cy={29} r={11} />
        <Path d="M26 55 Q48 37 70 55" stroke={c.fg3} strokeDasharray="2 5" />
        <Path d={BOOK} />
        <Path d={LINES} strokeWidth={1.2} />
        <Path d={MOON} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
