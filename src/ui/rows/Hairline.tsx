import { View } from 'react-native';

import { useTheme } from '../theme';

/** Divides a row from the next one; lies over its content. */
export function Hairline() {
  const { c } = useTheme();
  return (
    <View
      style={{
        position: 'absolute',
        bottom: 0,
        start: 0,
        end: 0,
        height: 1,
        backgroundColor: c.divider,
        pointerEvents: 'none',
      }}
    />
  );
}
