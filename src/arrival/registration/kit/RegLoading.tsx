import { View } from 'react-native';

import { ArcLoader } from '@/ui/controls/loaders';
import { useTheme } from '@/ui/theme';

export function RegLoading() {
  const { c } = useTheme();
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: c.canvas }}>
      <ArcLoader size={28} />
    </View>
  );
}
