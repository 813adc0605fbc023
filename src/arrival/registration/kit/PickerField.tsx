import { ErrorRing } from '@/ui/fields/rings';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { useFrame } from './frame';

interface PickerFieldProps {
  value?: string;
  placeholder?: string;
  label: string;
  onPress: () => void;
  error?: boolean;
  testID?: string;
}

/** Looks like a field and opens a sheet to pick from. */
export function PickerField({ value, placeholder, label, onPress, error = false, testID }: PickerFieldProps) {
  const frame = useFrame();
  return (
    <PressableScale
      accessibilityLabel={value ? `${label}: ${value}` : label}
      onPress={onPress}
      testID={testID}
      style={frame}
    >
      <Txt size={16} color={value ? 'fg' : 'placeholder'} numberOfLines={1} style={{ flex: 1 }}>
        {value || placeholder || ''}
      </Txt>
      <ErrorRing on={error} width={2} />
    </PressableScale>
  );
}
