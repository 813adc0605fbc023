import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';

import { feedback } from '../feedback';
import { DL, E, useRm } from '../motion';
import { pressAtOnce } from '../PressableScale';
import { knobShadow, size, useTheme } from '../theme';
import { useTiming } from '../use-timing';

const { w, h, knob, inset, knobPressed, travel } = size.switch;
const wider = knobPressed - knob;

interface SwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  label: string;
  disabled?: boolean;
  testID?: string;
  /** Content in the middle of the knob. */
  knobGlyph?: ReactNode;
}

/** The knob moves when the new value comes in, not by the press. */
export function Switch({ value, onValueChange, label, disabled = false, testID, knobGlyph }: SwitchProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const rm = useRm();
  const [pressed, setPressed] = useState(false);

  const on = value ? 1 : 0;
  const calm = { duration: DL.switch.rm, easing: E.linear };
  const tint = useTiming(on, rm ? calm : { duration: DL.switch.track, easing: E.move });
  const place = useTiming(on, rm ? calm : { duration: DL.switch.knob, easing: E.knob });
  const press = useTiming(pressed ? 1 : 0, rm ? calm : { duration: DL.switch.widen, easing: E.move });

  const track = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(tint.get(), [0, 1], [c.switchOff, c.switchOn]),
    borderColor: interpolateColor(tint.get(), [0, 1], [c.switchOffRing, c.switchOn]),
  }));
  // Pressed it grows towards the middle of the track, so the way to the other end gets shorter.
  const moving = useAnimatedStyle(() => {
    const x = (travel - wider * press.get()) * place.get();
    return { width: knob + wider * press.get(), transform: [{ translateX: isRTL ? -x : x }] };
  });

  return (
    <Pressable
      {...pressAtOnce}
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={value}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={() => {
        feedback('select');
        onValueChange(!value);
      }}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      testID={testID}
      style={[styles.touchArea, disabled && { opacity: 0.45 }]}
    >
      <View style={{ width: w, height: h }}>
        <Animated.View style={[StyleSheet.absoluteFill, { borderRadius: h / 2, borderWidth: 1 }, track]} />
        <Animated.View style={[styles.knob, { backgroundColor: c.switchKnob }, knobShadow, moving]}>
          {knobGlyph}
        </Animated.View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // 44 points high without taking more room in the layout.
  touchArea: { paddingVertical: 6, marginVertical: -6, paddingHorizontal: 4, marginHorizontal: -4 },
  knob: {
    position: 'absolute',
    top: inset,
    start: inset,
    height: knob,
    borderRadius: knob / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
