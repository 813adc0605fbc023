export const DRAG = {
  /** Share of the window's width that a drag covers to turn the page. */
  commitShare: 0.3,
  /** In points per millisecond: a flick this fast turns it sooner. */
  commitVelocity: 0.5,
  maxAngleDeg: 30,
  /** How far the board follows towards a side that has no page. */
  resistance: 0.2,
} as const;

export type Side = 'prev' | 'next';

/** The previous period lies on the start side. */
export const sideOf = (dx: number, isRTL: boolean): Side => (dx > 0 !== isRTL ? 'prev' : 'next');

/** Where a drag that ends here leads; whether there is a page is for the caller to know. */
export function dragTarget(dx: number, dy: number, vx: number, width: number, isRTL: boolean): Side | null {
  const angle = (Math.atan2(Math.abs(dy), Math.abs(dx)) * 180) / Math.PI;
  if (dx === 0 || angle >= DRAG.maxAngleDeg) return null;
  const far = Math.abs(dx) >= width * DRAG.commitShare;
  const fast = Math.abs(vx) >= DRAG.commitVelocity && Math.sign(vx) === Math.sign(dx);
  return far || fast ? sideOf(dx, isRTL) : null;
}

/** In percent of the way to the next page. */
export const dragShare = (dx: number, width: number): number =>
  Math.min(100, Math.round((Math.abs(dx) / (width * DRAG.commitShare)) * 100));
