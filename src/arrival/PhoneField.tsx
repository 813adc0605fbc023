import { useState, type Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { useInputLook } from '@/ui/fields/input-look';
import { usePhoneInput } from '@/ui/fields/phone-input';
import { PhoneBox } from '@/ui/fields/PhoneBox';
import { AlertTxt } from '@/ui/live';
import { useSeen } from '@/ui/sight';

interface PhoneFieldProps {
  /** Up to ten digits, without the leading zero. */
  national: string;
  onChange: (national: string) => void;
  error?: string;
  label: string;
  joined?: boolean;
  autoFocus?: boolean;
  onSubmit: () => void;
  testID?: string;
  ref?: Ref<TextInput>;
}

/** Takes an Iranian mobile number. */
export function PhoneField({
  national,
  onChange,
  error,
  label,
  joined = false,
  autoFocus,
  onSubmit,
  testID = 'phone-field',
  ref,
}: PhoneFieldProps) {
  const look = useInputLook('ltr');
  const input = usePhoneInput(national, onChange);
  const [focused, setFocused] = useState(false);
  const seen = useSeen(focused);
  return (
    <View ref={seen} style={{ gap: 8 }}>
      <PhoneBox joined={joined} focused={focused} error={!!error}>
        <TextInput
          {...look.props}
          {...input}
          ref={ref}
          autoFocus={autoFocus}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          onSubmitEditing={onSubmit}
          accessibilityLabel={label}
          accessibilityHint={error}
          testID={testID}
          style={[look.style, styles.input, { fontSize: joined ? 17 : 18 }]}
        />
      </PhoneBox>
      {error && (
        <AlertTxt size={13.5} testID={`${testID}-error`}>
          {error}
        </AlertTxt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ input: { padding: 0, fontVariant: ['tabular-nums'] } });
