import { View } from 'react-native';

import { DotSpring } from '../DotSpring';
import { useTheme } from '../theme';

/** Single choice in a list. */
export function RadioMark({ selected }: { selected: boolean }) {
  const { c } = useTheme();
  return (
    <View
      style={{
        width: 20,
        height: 20,
        borderRadius: 10,
        borderWidth: 1.5,
        borderColor: selected ? c.fg : c.fg3,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <DotSpring size={10} color={c.fg} show={selected} animateOnMount={false} />
    </View>
  );
}
