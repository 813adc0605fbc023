/** An open ring from the lower left over the top to the lower right; degrees turn clockwise on screen. */
const GAUGE = { cx: 12, cy: 11.343, r: 9, start: 141.05, sweep: 257.9 } as const;

/** The point of the ring at a fraction of its length. */
export function gaugePoint(fraction: number): { x: number; y: number } {
  'worklet';
  const angle = ((GAUGE.start + GAUGE.sweep * fraction) * Math.PI) / 180;
  return { x: GAUGE.cx + GAUGE.r * Math.cos(angle), y: GAUGE.cy + GAUGE.r * Math.sin(angle) };
}

/** The ring from its start to a fraction of its length, as path data. */
export function gaugeArc(fraction: number): string {
  'worklet';
  const from = gaugePoint(0);
  // An arc that ends where it starts is not drawn at all, or as a whole circle.
  const to = gaugePoint(Math.max(0.001, fraction));
  const large = GAUGE.sweep * fraction > 180 ? 1 : 0;
  return `M${from.x} ${from.y} A9 9 0 ${large} 1 ${to.x} ${to.y}`;
}
