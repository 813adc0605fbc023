import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface ChoiceChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  error?: boolean;
  testID?: string;
}

/** One answer of a `ChoiceGroup`. */
export function ChoiceChip({ label, selected, onPress, error = false, testID }: ChoiceChipProps) {
  const { c } = useTheme();
  const borderWidth = error ? 2 : 1;
  const borderColor = error ? c.error : selected ? c.fg : c.control;
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={label}
      onPress={onPress}
      testID={testID}
      style={{
        height: 44,
        justifyContent: 'center',
        paddingHorizontal: 18 - borderWidth,
        borderRadius: 22,
        borderWidth,
        borderColor,
        backgroundColor: selected ? c.fg : undefined,
      }}
    >
      <Txt size={15} weight={500} color={selected ? 'canvas' : 'fg'}>
        {label}
      </Txt>
    </PressableScale>
  );
}
