import type { ViewStyle } from 'react-native';

import type { Theme } from '@/ui/theme';

/** The ground of an answer or a voice, with room for its sparkle where it has one. */
export const elementLook = ({ c, dark, card }: Theme, sparkles: boolean): ViewStyle => ({
  borderRadius: 18,
  paddingEnd: sparkles ? 60 : 16,
  backgroundColor: c.raised,
  ...(dark ? { borderWidth: 1, borderColor: c.edge } : card),
});
