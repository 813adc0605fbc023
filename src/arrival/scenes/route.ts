interface Point {
  x: number;
  y: number;
}

/** The way from the app's town to the country of the number. */
export const ROUTE = 'M44 96 C90 40 150 40 186 70';

const CURVE: Point[] = [
  { x: 44, y: 96 },
  { x: 90, y: 40 },
  { x: 150, y: 40 },
  { x: 186, y: 70 },
];

function pointOn(t: number): Point {
  const rest = 1 - t;
  const weights = [rest ** 3, 3 * rest ** 2 * t, 3 * rest * t ** 2, t ** 3];
  const sum = (axis: keyof Point) => CURVE.reduce((total, point, i) => total + weights[i] * point[axis], 0);
  return { x: sum('x'), y: sum('y') };
}

const SAMPLES = Array.from({ length: 65 }, (_, i) => pointOn(i / 64));

const DISTANCES = SAMPLES.reduce<number[]>((far, { x, y }, i) => {
  const before = SAMPLES[i - 1];
  return [...far, before ? far[i - 1] + Math.hypot(x - before.x, y - before.y) : 0];
}, []);

export const ROUTE_LEN = DISTANCES[64];

/** The place this far along the route. */
export function pointAfter(distance: number): Point {
  const next = Math.max(
    1,
    DISTANCES.findIndex((far) => far >= distance),
  );
  const [from, to] = [SAMPLES[next - 1], SAMPLES[next]];
  const share = (distance - DISTANCES[next - 1]) / (DISTANCES[next] - DISTANCES[next - 1]);
  return { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
}
