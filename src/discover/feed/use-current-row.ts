import { useState } from 'react';

import { rowFor, type Row, type Spot } from './feed-rows';

/** The row that the member is at, and the two ways to another: scrolled to, or jumped to. */
export function useCurrentRow(rows: readonly Row[], edges: readonly number[]) {
  const [{ spot, jump }, setAt] = useState<{ spot: Spot; jump?: object }>({ spot: { person: 0 } });
  const current = rowFor(spot, rows, edges);
  const { key } = rows[current];

  const stayed = 'key' in spot && spot.key === key;
  if (!stayed || spot.row !== current) setAt({ spot: { key, row: current }, jump: stayed ? jump : {} });

  return {
    current,
    /** A new one whenever the list has to be moved to the row. */
    jump,
    scrolledTo: (key: string, row: number) => setAt({ spot: { key, row } }),
    jumpTo: (to: Spot) => setAt({ spot: to, jump: {} }),
  };
}
