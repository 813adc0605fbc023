import { View } from 'react-native';

import { feedback } from '../feedback';
import { DgKnock } from '../glyphs/glyphs';
import { IconSelect, type GlyphComponent } from '../Icon';
import { PressableScale } from '../PressableScale';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

const sizes = {
  44: { icon: 24, ground: 'fill', ring: false },
  46: { icon: 24, ground: 'fill', ring: false },
  50: { icon: 21, ground: 'canvas', ring: true },
} as const;

interface CircleOptionProps {
  icon: GlyphComponent;
  label: string;
  selected: boolean;
  onPress: () => void;
  size?: keyof typeof sizes;
  showLabel?: boolean;
  /** On a tinted panel: an idle disc is raised, with an edge. */
  raised?: boolean;
  testID?: string;
}

export function CircleOption({
  icon,
  label,
  selected,
  onPress,
  size = 46,
  showLabel = true,
  raised = false,
  testID,
}: CircleOptionProps) {
  const { c } = useTheme();
  const look = sizes[size];
  const ground = selected ? 'fg' : raised ? 'raised' : look.ground;
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      accessibilityLabel={label}
      onPress={() => {
        feedback('select');
        onPress();
      }}
      testID={testID}
      style={{ alignItems: 'center', gap: 6 }}
    >
      <View
        style={[
          {
            width: size,
            height: size,
            borderRadius: size / 2,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: c[ground],
          },
          (look.ring || raised) && !selected && { borderWidth: 1, borderColor: c.edge },
        ]}
      >
        <DgKnock color={ground}>
          <IconSelect as={icon} size={look.icon} color={selected ? 'canvas' : 'fg'} selected={selected} />
        </DgKnock>
      </View>
      {showLabel && (
        <Txt v="tile" align="center">
          {label}
        </Txt>
      )}
    </PressableScale>
  );
}
