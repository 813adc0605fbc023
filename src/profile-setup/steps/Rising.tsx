import type { ViewProps } from 'react-native';
import Animated from 'react-native-reanimated';

import { riseItem, useRm } from '@/ui/motion';

/** Rises into view, a little later for each place in its list. */
export function Rising({ index = 0, ...view }: ViewProps & { index?: number }) {
  const rm = useRm();
  return <Animated.View entering={riseItem(rm, index)} {...view} />;
}
