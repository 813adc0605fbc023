import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';

import { useInputLook } from '@/ui/fields/input-look';
import { usePhoneInput } from '@/ui/fields/phone-input';
import { PhoneBox } from '@/ui/fields/PhoneBox';
import { FIELD_RADIUS } from '@/ui/fields/rings';
import { D, E, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { useTiming } from '@/ui/use-timing';

interface NumberFieldProps {
  national: string;
  onChange: (national: string) => void;
  onSubmit: () => void;
  invalid: boolean;
  label: string;
}

/** Takes someone else's mobile number. */
export function NumberField({ national, onChange, onSubmit, invalid, label }: NumberFieldProps) {
  const { c, dark } = useTheme();
  const rm = useRm();
  const look = useInputLook('ltr');
  const input = usePhoneInput(national, onChange);
  const [focused, setFocused] = useState(false);
  const width = useTiming(focused && !invalid ? 1 : 0, { duration: rm ? 0 : D.base, easing: E.turn });
  const growing = useAnimatedStyle(() => ({ transform: [{ scaleX: width.get() }] }));

  return (
    <View style={styles.clip}>
      <PhoneBox joined error={invalid}>
        <TextInput
          {...look.props}
          {...input}
          // The phone would offer the member's own number.
          autoComplete="off"
          textContentType="none"
          placeholder="912 555 0142"
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          onSubmitEditing={onSubmit}
          accessibilityLabel={label}
          testID="number-field"
          style={[look.style, styles.input]}
        />
      </PhoneBox>
      <Animated.View style={[styles.underline, { backgroundColor: dark ? c.fg : c.outline }, growing]} />
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { borderRadius: FIELD_RADIUS, overflow: 'hidden' },
  input: { height: '100%', padding: 0, fontSize: 17, fontVariant: ['tabular-nums'] },
  underline: { position: 'absolute', start: 0, end: 0, bottom: 0, height: 2, transformOrigin: 'left' },
});
