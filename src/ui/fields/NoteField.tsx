import { useState } from 'react';
import { Platform, StyleSheet, TextInput, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { SheetKeepsOut } from '../overlay/Sheet';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { useInputLook } from './input-look';

interface NoteFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  maxLength: number;
  minHeight?: number;
  label?: string;
  testID?: string;
  counter?: boolean;
  /** The border answers the focus in both schemes. */
  focusEdge?: boolean;
}

/** A note of several lines. */
export function NoteField({
  value,
  onChangeText,
  placeholder,
  maxLength,
  minHeight = 120,
  label,
  testID,
  counter = true,
  focusEdge = false,
}: NoteFieldProps) {
  const { c, dark } = useTheme();
  const { dir, digits } = useI18n();
  const look = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  const focusColor = focusEdge ? c.fg : dark ? c.edge : c.outline;

  return (
    <View
      style={{
        minHeight,
        padding: 14,
        gap: 6,
        borderRadius: 16,
        borderWidth: 1,
        borderColor: focused ? focusColor : c.edge,
        backgroundColor: c.raised,
      }}
    >
      <SheetKeepsOut>
        <TextInput
          {...look.props}
          multiline
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          maxLength={maxLength}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          accessibilityLabel={label}
          testID={testID}
          style={[look.style, styles.input]}
        />
      </SheetKeepsOut>
      {counter && (
        <Txt
          v="caption"
          tabular
          color="fg3"
          align="end"
          accessibilityLabel={`${value.length} / ${maxLength}`}
        >
          {`${digits(value.length)} / ${digits(maxLength)}`}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  input: {
    fontSize: 15,
    lineHeight: 29,
    padding: 0,
    textAlignVertical: 'top',
    // Grows with its text, as it does on the phone.
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content' } as object)),
  },
});
