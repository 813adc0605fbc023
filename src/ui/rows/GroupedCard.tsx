import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { Card } from '../Card';

interface GroupedCardProps {
  /** Rows that take `last`. A fragment counts as one row. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A raised card that tells each of its rows whether it is the last one. */
export function GroupedCard({ children, style }: GroupedCardProps) {
  const rows = Children.toArray(children).filter((row): row is ReactElement<{ last?: boolean }> =>
    isValidElement(row),
  );
  return (
    <Card padding={0} gap={0} style={[{ overflow: 'hidden' }, style]}>
      {rows.map((row, i) => cloneElement(row, { last: i === rows.length - 1 }))}
    </Card>
  );
}
