import { MAX_PHOTOS } from './gallery-items';

const COLUMNS = 3;
const GAP = 10;

export interface Tile {
  width: number;
  height: number;
}

export function tileOf(gridWidth: number): Tile {
  const width = (gridWidth - GAP * (COLUMNS - 1)) / COLUMNS;
  return { width, height: Math.round(width * 12.5) / 10 };
}

/** Where a cell stands: x from the start edge of the grid, y from its top. */
export const cellAt = (index: number, { width, height }: Tile) => ({
  x: (index % COLUMNS) * (width + GAP),
  y: Math.floor(index / COLUMNS) * (height + GAP),
});

export const gridHeight = (cells: number, { height }: Tile): number =>
  Math.ceil(cells / COLUMNS) * (height + GAP) - GAP;

/** Filled cells, and at least one more while there is room. */
export const cellCount = (items: number, slots: number): number =>
  Math.max(items, Math.min(MAX_PHOTOS, Math.max(slots, items + 1)));

/** The slot under a photo dragged this far from its own: dx towards the end side, dy downwards. */
export function slotUnder(index: number, dx: number, dy: number, { width, height }: Tile): number {
  const column = (index % COLUMNS) + Math.round(dx / (width + GAP));
  const row = Math.floor(index / COLUMNS) + Math.round(dy / (height + GAP));
  const slot = row * COLUMNS + Math.min(COLUMNS - 1, Math.max(0, column));
  return Math.min(MAX_PHOTOS - 1, Math.max(0, slot));
}
