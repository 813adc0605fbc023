import { useEffect, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { useI18n } from '@/i18n/use-i18n';
import { useInputLook } from '@/ui/fields/input-look';
import { Dg } from '@/ui/glyphs/glyphs';
import { flatLook } from '@/ui/looks';
import { D, RM_FADE, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { cutTo } from '../field/draft';

interface CounterFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  max: number;
  label: string;
  autoFocus?: boolean;
  testID: string;
}

/** A few words of the member's own, with a count of what fits. */
export function CounterField({ value, onChangeText, max, label, autoFocus, testID }: CounterFieldProps) {
  const theme = useTheme();
  const { t, dir } = useI18n();
  const rm = useRm();
  // Not an entering animation: a browser hides such a view at first, and its input could not take the focus.
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withTiming(1, { duration: rm ? RM_FADE : D.base })), [opacity, rm]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  const look = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  return (
    <Animated.View style={[styles.field, flatLook(theme, 'canvas', focused ? 'fg' : 'edge'), fading]}>
      <Dg name="edit" size={18} color="fg2" />
      <TextInput
        {...look.props}
        value={value}
        onChangeText={(text) => onChangeText(cutTo(max, text))}
        maxLength={max}
        placeholder={label}
        accessibilityLabel={label}
        autoFocus={autoFocus}
        returnKeyType="done"
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        testID={testID}
        style={[look.style, styles.input]}
      />
      <Txt v="meta" color="fg3" tabular>
        {t('about.field.counter', { n: value.length, max })}
      </Txt>
      {focused && <View style={[styles.bar, { backgroundColor: theme.c.fg }]} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
    borderRadius: 14,
    overflow: 'hidden',
  },
  input: { fontSize: 14, paddingVertical: 11, paddingHorizontal: 0 },
  bar: { position: 'absolute', start: 0, end: 0, bottom: 0, height: 2 },
});
