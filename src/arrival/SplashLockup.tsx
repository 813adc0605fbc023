import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { MARK_ARC } from '@/ui/brand';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const NAME = 'کوئرل';

/** The brand as the launch splash leaves it. */
export function SplashLockup() {
  const { c } = useTheme();
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={NAME} style={styles.lockup}>
      <Svg width={130} height={130} viewBox="-4 -10 112 112">
        <Path d={MARK_ARC} stroke={c.fg} strokeWidth={17} strokeLinecap="round" fill="none" />
        <Circle cx={30} cy={30} r={17} fill={c.accent} />
      </Svg>
      <Txt v="wordmarkSplash" lh={53} align="center" style={styles.name}>
        {NAME}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  lockup: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18 },
  name: { writingDirection: 'rtl' },
});
