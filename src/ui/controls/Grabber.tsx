import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '../theme';

/** The handle at the top of a sheet. */
export function Grabber({ style }: { style?: StyleProp<ViewStyle> }) {
  const { c } = useTheme();
  return <View style={[{ width: 40, height: 4, borderRadius: 3, backgroundColor: c.edge }, style]} />;
}
