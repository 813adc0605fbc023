import { useState, type ReactNode, type Ref } from 'react';
import { TextInput, View, type TextInputProps } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { useInputLook } from '@/ui/fields/input-look';
import { ErrorRing } from '@/ui/fields/rings';
import { useSeen } from '@/ui/sight';
import { fontWeight } from '@/ui/theme';

import { useFrame } from './frame';

interface RegFieldProps extends Omit<TextInputProps, 'style' | 'onFocus' | 'onBlur'> {
  /** Spoken with the field; a label above it shows the same. */
  accessibilityLabel: string;
  error?: boolean;
  /** Phone numbers and codes run left to right in Persian too. */
  ltr?: boolean;
  /** Each character counts. */
  code?: boolean;
  /** After the text. */
  end?: ReactNode;
  ref?: Ref<TextInput>;
}

export function RegField({ error = false, ltr = false, code = false, end, ref, ...input }: RegFieldProps) {
  const { dir } = useI18n();
  const look = useInputLook(ltr ? 'ltr' : dir);
  const [focused, setFocused] = useState(false);
  const frame = useFrame(focused);
  const box = useSeen(focused);
  return (
    <View ref={box} style={[frame, code && dir === 'rtl' && { flexDirection: 'row-reverse' }]}>
      <TextInput
        {...look.props}
        {...input}
        ref={ref}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          look.style,
          { fontSize: 16, paddingVertical: 12, paddingHorizontal: 0 },
          { textAlign: dir === 'rtl' && !code ? 'right' : 'left' },
          ltr && { fontVariant: ['tabular-nums'] },
          code && { fontSize: 18, fontWeight: fontWeight(900), letterSpacing: 2.16 },
        ]}
      />
      {end}
      <ErrorRing on={error} width={2} />
    </View>
  );
}
