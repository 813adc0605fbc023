import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { StyleSheet } from 'react-native';

import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { onPhoto, useTheme } from '@/ui/theme';

/** Where the finger was, in the window. */
export interface TapPoint {
  x: number;
  y: number;
}

/** A press by key or screen reader has no point. */
export type OnSparkle = (point: TapPoint | null) => void;

interface SparkleProps {
  on: 'photo' | 'card';
  label: string;
  chosen?: boolean;
  onPress: OnSparkle;
  /** Of the element it stands on. */
  testID?: string;
}

/** Shows interest in the photo, answer or voice that it stands on. */
export function Sparkle({ on, label, chosen = false, onPress, testID }: SparkleProps) {
  const { c } = useTheme();
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ selected: chosen }}
      onPress={({ nativeEvent: { pageX: x, pageY: y } }) => onPress(x || y ? { x, y } : null)}
      testID={testID && `${testID}-interest`}
      style={[styles.button, styles[on], { backgroundColor: on === 'photo' ? onPhoto.control : c.fill }]}
    >
      <Icon
        as={SparkleIcon}
        size={22}
        color={on === 'photo' ? onPhoto.mark : 'fg2'}
        weight={chosen ? 'fill' : 'regular'}
      />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    end: 10,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  photo: { bottom: 10 },
  card: { top: '50%', marginTop: -22 },
});
