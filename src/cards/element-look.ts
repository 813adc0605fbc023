import type { ViewStyle } from 'react-native';

import type { Theme } from '@/ui/theme';

/** The ground of an answer or a voice, with room for its sparkle. */
export const elementLook = ({ c, dark, card }: Theme): ViewStyle => ({
  borderRadius: 18,
  paddingEnd: 60,
  backgroundColor: c.raised,
  ...(dark ? { borderWidth: 1, borderColor: c.edge } : card),
});
