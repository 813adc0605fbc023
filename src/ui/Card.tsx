import { StyleSheet, View, type ViewProps } from 'react-native';

import { useTheme } from './theme';

interface CardProps extends ViewProps {
  padding?: number;
  gap?: number;
  radius?: number;
  /** Outlined in the dark scheme. */
  edged?: boolean;
}

/** A raised surface: a shadow in the light scheme, a lit top edge in the dark one. */
export function Card({ padding = 16, gap = 10, radius = 18, edged = false, style, ...rest }: CardProps) {
  const { c, dark, card } = useTheme();
  return (
    <View
      {...rest}
      style={[
        { padding, gap, borderRadius: radius, backgroundColor: c.raised },
        card,
        edged && dark && { borderColor: c.edge },
        // In a browser a padding of a style sheet would lose to the one above.
        StyleSheet.flatten(style),
      ]}
    />
  );
}
