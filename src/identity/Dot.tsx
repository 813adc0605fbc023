import { View } from 'react-native';

import { useTheme, type ColorRole } from '@/ui/theme';

export function Dot({ size, color }: { size: number; color: ColorRole }) {
  const { c } = useTheme();
  return <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: c[color] }} />;
}
