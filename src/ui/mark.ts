export const MARK_VIEWBOX = '0 0 86 86';
/** A quarter ring with round ends, open towards the dot. */
export const MARK_PATH =
  'M78 30 A48 48 0 0 1 30 78 A12 12 0 0 1 30 54 A24 24 0 0 0 54 30 A12 12 0 0 1 78 30 Z';
export const MARK_DOT = { cx: 24, cy: 24, r: 16 } as const;
/** Lies just outside the ring; drawn as a growing stroke. */
export const MARK_ARC = 'M82 32 A50 50 0 0 1 32 82';
export const MARK_ARC_LENGTH = 78.54;
