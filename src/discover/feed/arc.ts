export interface Point {
  x: number;
  y: number;
}

export interface Box extends Point {
  width: number;
  height: number;
}

export interface ArcEnds {
  from: Point;
  to: Point;
}

const ELEMENT_REACH = 158;
const PAST_THE_NAME = 12;

/** A quarter of the ellipse with these semi-axes, by Ramanujan's approximation. */
export const quarterLength = (a: number, b: number): number =>
  a && b ? (Math.PI * (3 * (a + b) - Math.sqrt((3 * a + b) * (a + 3 * b)))) / 4 : a + b;

export function arcPath({ from, to }: ArcEnds): string {
  const sweep = Number(to.x < from.x !== to.y < from.y);
  return `M${from.x} ${from.y} A${Math.abs(to.x - from.x)} ${Math.abs(to.y - from.y)} 0 0 ${sweep} ${to.x} ${to.y}`;
}

/** From the finger, up and towards the start side. */
export const elementArc = (tap: Point, rtl: boolean): ArcEnds => ({
  from: tap,
  to: { x: tap.x + (rtl ? ELEMENT_REACH : -ELEMENT_REACH), y: tap.y - ELEMENT_REACH },
});

/** From the Interested button to just past the person's name. */
export const personArc = (button: Box, name: Box, rtl: boolean): ArcEnds => ({
  from: { x: button.x + button.width / 2, y: button.y + button.height / 2 },
  to: { x: rtl ? name.x - PAST_THE_NAME : name.x + name.width + PAST_THE_NAME, y: name.y + name.height / 2 },
});

/** From the window's coordinates into those of a box in it. */
export function within(origin: Point, { from, to }: ArcEnds): ArcEnds {
  const moved = ({ x, y }: Point) => ({ x: x - origin.x, y: y - origin.y });
  return { from: moved(from), to: moved(to) };
}
