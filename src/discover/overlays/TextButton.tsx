import { PressableScale } from '@/ui/PressableScale';
import { typeRules, type ColorRole } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface TextButtonProps {
  label: string;
  onPress: () => void;
  size?: number;
  color?: ColorRole;
  testID: string;
}

/** The one action at the end of a line of text. */
export function TextButton({ label, onPress, size = 14, color = 'onInverse', testID }: TextButtonProps) {
  return (
    <PressableScale accessibilityLabel={label} onPress={onPress} hitSlop={12} testID={testID}>
      <Txt size={size} lh={22} weight={700} color={color} maxFontSizeMultiplier={typeRules.tightScale}>
        {label}
      </Txt>
    </PressableScale>
  );
}
