import type { ReactNode } from 'react';

import { IconTile } from '../atoms/IconTile';

import { CardRow } from './CardRow';

interface SafetyRowProps {
  glyph: ReactNode;
  title: string;
  sub?: string;
  onPress?: () => void;
  /** Stands out by its border. */
  priority?: boolean;
  testID?: string;
}

/** The compact card row. */
export function SafetyRow({ glyph, priority, ...row }: SafetyRowProps) {
  return (
    <CardRow
      {...row}
      lead={<IconTile>{glyph}</IconTile>}
      advice={priority}
      minHeight={56}
      subType={{ v: 'meta' }}
    />
  );
}
