import { useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, TextInput, View, type TextInputProps } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useInputLook } from '@/ui/fields/input-look';
import { FIELD_RADIUS } from '@/ui/fields/rings';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { useTheme, type ColorRole } from '@/ui/theme';

type InputProps = Pick<
  TextInputProps,
  'editable' | 'maxLength' | 'testID' | 'returnKeyType' | 'onSubmitEditing'
>;

interface IconFieldProps extends InputProps {
  icon: GlyphComponent;
  iconColor?: ColorRole;
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  onFocus?: () => void;
  height?: number;
  /** The border turns to ink while the field has the focus. */
  inkFocus?: boolean;
  shadow?: boolean;
  end?: ReactNode;
  ref?: Ref<TextInput>;
}

/** A field of one line that begins with a glyph. */
export function IconField({
  icon,
  iconColor = 'fg3',
  onFocus,
  height = 50,
  inkFocus = false,
  shadow = false,
  end,
  ...input
}: IconFieldProps) {
  const { c, dark, card } = useTheme();
  const { dir } = useI18n();
  const look = useInputLook(dir);
  const [focused, setFocused] = useState(false);
  const locked = input.editable === false;

  return (
    <View
      style={[
        styles.field,
        {
          minHeight: height,
          backgroundColor: c.field,
          borderColor: inkFocus && focused && !locked ? c.fg : c.edge,
        },
        shadow && !dark && { boxShadow: card.boxShadow },
        locked && styles.locked,
      ]}
    >
      <Icon as={icon} size={20} color={iconColor} />
      <TextInput
        {...look.props}
        {...input}
        accessibilityLabel={input.placeholder}
        onFocus={() => {
          setFocused(true);
          onFocus?.();
        }}
        onBlur={() => setFocused(false)}
        style={[look.style, styles.input, { fontSize: input.value ? 15 : 14 }]}
      />
      {end}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderRadius: FIELD_RADIUS,
    borderWidth: 1,
  },
  input: { alignSelf: 'stretch', padding: 0 },
  locked: { opacity: 0.45 },
});
