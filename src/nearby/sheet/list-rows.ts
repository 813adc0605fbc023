import type { DistanceBand } from '@/core/wire/common';
import type { NearbyBand, NearbyPerson } from '@/core/wire/nearby';

export type ListRow =
  | { kind: 'nobody' | 'denied' }
  | { kind: 'band'; band: DistanceBand }
  | { kind: 'person'; person: NearbyPerson; index: number };

/** Everybody band by band; under the lowered sheet's edge there is room for the nearest only. */
export function listRows(
  bands: readonly NearbyBand[],
  { expanded, manual }: { expanded: boolean; manual: boolean },
): ListRow[] {
  // A block takes people out of a page that is already here.
  const peopled = bands.filter(({ people }) => people.length);
  const shown = expanded ? peopled : peopled.slice(0, 1);
  const denied: ListRow[] = manual ? [{ kind: 'denied' }] : [];
  if (!shown.length) return [{ kind: 'nobody' }, ...denied];

  let index = 0;
  return shown.flatMap(({ band, people }): ListRow[] => [
    { kind: 'band', band },
    ...people.slice(0, expanded ? undefined : 1).flatMap((person): ListRow[] => {
      const row: ListRow = { kind: 'person', person, index: index++ };
      return row.index === 0 ? [row, ...denied] : [row];
    }),
  ]);
}
