export const XO_CELL = 70;
export const XO_GAP = 8;
export const XO_BOARD = 3 * XO_CELL + 2 * XO_GAP;

/** How far the stroke reaches past the centres of its end cells. */
const OVERHANG = 18;

/** The stroke through a winning line. Cells run in the layout's direction, a drawing always from the left. */
export function xoStroke(line: number[] | null, rtl: boolean) {
  if (line?.length !== 3) return null;
  const centre = (place: number) => place * (XO_CELL + XO_GAP) + XO_CELL / 2;
  const [from, to] = [Math.min(...line), Math.max(...line)].map((cell) => ({
    x: centre(rtl ? 2 - (cell % 3) : cell % 3),
    y: centre(Math.floor(cell / 3)),
  }));
  const stretch = OVERHANG / (Math.hypot(to.x - from.x, to.y - from.y) || 1);
  const [dx, dy] = [(to.x - from.x) * stretch, (to.y - from.y) * stretch];
  return { x1: from.x - dx, y1: from.y - dy, x2: to.x + dx, y2: to.y + dy };
}
