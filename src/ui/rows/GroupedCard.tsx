import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '../theme';

interface GroupedCardProps {
  /** Rows that take `last`. A fragment counts as one row. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A raised card that tells each of its rows whether it is the last one. */
export function GroupedCard({ children, style }: GroupedCardProps) {
  const { c, card } = useTheme();
  const rows = Children.toArray(children).filter((row): row is ReactElement<{ last?: boolean }> =>
    isValidElement(row),
  );
  return (
    <View style={[{ backgroundColor: c.raised, borderRadius: 18, overflow: 'hidden' }, card, style]}>
      {rows.map((row, i) => cloneElement(row, { last: i === rows.length - 1 }))}
    </View>
  );
}
