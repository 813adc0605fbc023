import type { ViewStyle } from 'react-native';

import { FIELD_RADIUS } from '@/ui/fields/rings';
import { useTheme } from '@/ui/theme';

/** The box of a typed and of a picked value alike. */
export function useFrame(focused = false): ViewStyle {
  const { c } = useTheme();
  return {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: FIELD_RADIUS,
    borderColor: focused ? c.fg : c.control,
    backgroundColor: c.field,
  };
}
