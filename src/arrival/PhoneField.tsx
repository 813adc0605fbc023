import { useState, type Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { useInputLook } from '@/ui/fields/input-look';
import { ErrorRing, FIELD_RADIUS } from '@/ui/fields/rings';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { usePhoneInput } from './phone-input';

interface PhoneFieldProps {
  /** Up to ten digits, without the leading zero. */
  national: string;
  onChange: (national: string) => void;
  error?: string;
  label: string;
  autoFocus?: boolean;
  onSubmit: () => void;
  testID?: string;
  ref?: Ref<TextInput>;
}

/** An Iranian mobile number. The calling code stands beside it and runs with it, left to right, in Persian too. */
export function PhoneField({
  national,
  onChange,
  error,
  label,
  autoFocus,
  onSubmit,
  testID = 'phone-field',
  ref,
}: PhoneFieldProps) {
  const { c } = useTheme();
  const { isRTL } = useI18n();
  const look = useInputLook('ltr');
  const input = usePhoneInput(national, onChange);
  const [focused, setFocused] = useState(false);
  const cell = [styles.cell, { backgroundColor: c.field }];

  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: isRTL ? 'row-reverse' : 'row', gap: 10 }}>
        <View accessible accessibilityLabel="+98" style={[cell, { borderColor: c.edge }]}>
          <Txt size={16} weight={600}>
            {ltr('+98')}
          </Txt>
        </View>
        <View style={[cell, styles.fill, { borderColor: focused ? c.fg : c.edge }]}>
          <TextInput
            {...look.props}
            {...input}
            ref={ref}
            autoFocus={autoFocus}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            onSubmitEditing={onSubmit}
            submitBehavior="submit"
            accessibilityLabel={label}
            accessibilityHint={error}
            testID={testID}
            style={[look.style, styles.input]}
          />
          <ErrorRing on={!!error} color={c.error} />
        </View>
      </View>
      {error && (
        <Txt
          size={13.5}
          color="errorText"
          accessibilityRole="alert"
          aria-live="assertive"
          testID={`${testID}-error`}
        >
          {error}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    height: 58,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: FIELD_RADIUS,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fill: { flex: 1, minWidth: 0, flexDirection: 'row' },
  input: { alignSelf: 'stretch', padding: 0, fontSize: 18, fontVariant: ['tabular-nums'] },
});
