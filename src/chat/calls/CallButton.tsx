import { StyleSheet } from 'react-native';

import { Icon, type GlyphComponent } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme, type ColorRole } from '@/ui/theme';

const LOOKS = {
  end: { ground: 'error', glyph: 'onError' },
  answer: { ground: 'inkButton', glyph: 'onInkButton' },
  plain: { ground: 'overlay', glyph: 'fg' },
  selected: { ground: 'fg', glyph: 'canvas' },
} satisfies Record<string, { ground: ColorRole; glyph: ColorRole }>;

interface CallButtonProps {
  icon: GlyphComponent;
  iconSize?: number;
  label: string;
  onPress: () => void;
  tone?: 'end' | 'answer' | 'plain';
  selected?: boolean;
  disabled?: boolean;
  testID: string;
}

export function CallButton({
  icon,
  iconSize,
  label,
  onPress,
  tone = 'plain',
  selected = false,
  disabled = false,
  testID,
}: CallButtonProps) {
  const { c } = useTheme();
  const { ground, glyph } = LOOKS[selected ? 'selected' : tone];
  return (
    <PressableScale
      testID={testID}
      accessibilityLabel={label}
      accessibilityState={{ selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.circle,
        { backgroundColor: c[ground], borderColor: c.edge },
        disabled && styles.disabled,
      ]}
    >
      <Icon as={icon} size={iconSize ?? (tone === 'plain' ? 24 : 26)} color={glyph} />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: 66,
    height: 66,
    borderRadius: 33,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.4 },
});
