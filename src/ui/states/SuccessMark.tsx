import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { DotSpring } from '../DotSpring';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { useFadeRise } from './use-fade-rise';

/** A small confirmation that something went well. */
export function SuccessMark({ label, size = 30 }: { label: string; size?: number }) {
  const { c } = useTheme();
  const enter = useFadeRise({ delay: 120 });
  return (
    <View accessible accessibilityLabel={label} style={styles.column}>
      <DotSpring size={size} color={c.verified} />
      <Animated.View style={enter}>
        <Txt v="rowLabelStrong" align="center">
          {label}
        </Txt>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ column: { alignItems: 'center', gap: 10 } });
