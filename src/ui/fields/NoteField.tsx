import { useState } from 'react';
import { Platform, StyleSheet, TextInput, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { SheetKeepsOut } from '../overlay/Sheet';
import { useSeen } from '../sight';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

import { useInputLook } from './input-look';

const shortText = { lineHeight: 27, flexBasis: 'auto' } as const;

/** "note" has room for paragraphs; the other two hold a line or two. */
const looks = {
  note: { box: { minHeight: 120, padding: 14 }, input: { lineHeight: 29 } },
  field: { box: { paddingVertical: 10, paddingHorizontal: 12 }, input: { ...shortText, minHeight: 48 } },
  well: {
    box: { paddingVertical: 10, paddingHorizontal: 12, borderRadius: 14, borderWidth: 0 },
    input: { ...shortText, minHeight: 27 },
  },
};

interface NoteFieldProps {
  look?: keyof typeof looks;
  autoFocus?: boolean;
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  maxLength: number;
  minHeight?: number;
  /** Of the text, which scrolls from there on. */
  maxHeight?: number;
  label?: string;
  testID?: string;
  counter?: boolean;
  /** The border answers the focus in both schemes. */
  focusEdge?: boolean;
}

/** A note of several lines. */
export function NoteField({
  look = 'note',
  autoFocus,
  value,
  onChangeText,
  placeholder,
  maxLength,
  minHeight,
  maxHeight,
  label,
  testID,
  counter = true,
  focusEdge = false,
}: NoteFieldProps) {
  const { c, dark } = useTheme();
  const { dir, digits } = useI18n();
  const input = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  const box = useSeen(focused);
  const focusColor = focusEdge ? c.fg : dark ? c.edge : c.outline;

  return (
    <View
      ref={box}
      style={[
        {
          gap: 6,
          borderRadius: 16,
          borderWidth: 1,
          borderColor: look === 'field' ? c.outline : focused ? focusColor : c.edge,
          backgroundColor: look === 'well' ? c.fill : c.raised,
        },
        looks[look].box,
        minHeight !== undefined && { minHeight },
      ]}
    >
      <SheetKeepsOut>
        <TextInput
          {...input.props}
          autoFocus={autoFocus}
          multiline
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          maxLength={maxLength}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          accessibilityLabel={label}
          testID={testID}
          style={[input.style, styles.input, looks[look].input, { maxHeight }]}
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
    padding: 0,
    textAlignVertical: 'top',
    // Grows with its text, as it does on the phone.
    ...(Platform.OS === 'web' && ({ fieldSizing: 'content' } as object)),
  },
});
