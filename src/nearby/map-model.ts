// Where things stand on the map and where the sheet rests, in points of the screen.

export interface Point {
  x: number;
  y: number;
}

export interface Box {
  width: number;
  height: number;
}

/** From its top left corner. */
export type Rect = Point & Box;

/** What a ring's label takes. */
export const RING_PILL: Box = { width: 120, height: 24 };

const PIN_HALF = 22;
/** Between a pin and the label it made way for. */
const CLEARANCE = 2;

/** From the box in which the service placed it; without one it is in screen points already. */
export function toBox<P extends Point>(point: P, map: Box | null | undefined, box: Box): P {
  if (!map?.width || !map.height) return point;
  return { ...point, x: (point.x * box.width) / map.width, y: (point.y * box.height) / map.height };
}

export const lengthToBox = (length: number, map: Box | null | undefined, box: Box): number =>
  map?.width ? (length * box.width) / map.width : length;

const squareMeets = ({ x, y }: Point, rect: Rect): boolean =>
  x + PIN_HALF > rect.x &&
  x - PIN_HALF < rect.x + rect.width &&
  y + PIN_HALF > rect.y &&
  y - PIN_HALF < rect.y + rect.height;

/** Moves pins off each other and off the obstacles, as little as it takes. */
export function separatePins<P extends Point>(
  pins: readonly P[],
  box: Box,
  distance = 50,
  passes = 24,
  obstacles: readonly Rect[] = [],
): P[] {
  const moved = pins.map((pin) => ({ ...pin }));
  const right = box.width - PIN_HALF;
  const bottom = box.height - PIN_HALF;
  const blocked = (at: Point) => obstacles.some((rect) => squareMeets(at, rect));
  const free = (at: Point) =>
    at.x >= PIN_HALF && at.x <= right && at.y >= PIN_HALF && at.y <= bottom && !blocked(at);

  for (let pass = 0; pass < passes; pass++) {
    let settled = true;
    moved.forEach((a, i) => {
      for (const b of moved.slice(i + 1)) {
        if (pushApart(a, b, distance)) settled = false;
      }
    });
    for (const pin of moved) {
      pin.x = Math.max(PIN_HALF, Math.min(right, pin.x));
      pin.y = Math.max(PIN_HALF, Math.min(bottom, pin.y));
    }
    for (const pin of moved) {
      if (!blocked(pin)) continue;
      const beside = obstacles.flatMap((rect) => placesBeside(pin, rect)).filter(free);
      const nearest = nearestTo(pin, beside);
      if (!nearest) continue;
      Object.assign(pin, nearest);
      settled = false;
    }
    if (settled) break;
  }
  return moved;
}

/** Both by half of what is missing; two at one point leave it along a fixed slope. */
function pushApart(a: Point, b: Point, distance: number): boolean {
  let [dx, dy] = [b.x - a.x, b.y - a.y];
  if (Math.hypot(dx, dy) >= distance) return false;
  if (Math.hypot(dx, dy) < 0.01) [dx, dy] = [1, 0.5];
  const apart = Math.hypot(dx, dy);
  const push = (distance - apart) / 2 / apart;
  a.x -= dx * push;
  a.y -= dy * push;
  b.x += dx * push;
  b.y += dy * push;
  return true;
}

function placesBeside({ x, y }: Point, rect: Rect): Point[] {
  const away = PIN_HALF + CLEARANCE;
  return [
    { x, y: rect.y - away },
    { x, y: rect.y + rect.height + away },
    { x: rect.x - away, y },
    { x: rect.x + rect.width + away, y },
  ];
}

function nearestTo({ x, y }: Point, points: readonly Point[]): Point | undefined {
  const far = (point: Point) => Math.hypot(point.x - x, point.y - y);
  return points.reduce<Point | undefined>(
    (best, point) => (best && far(best) <= far(point) ? best : point),
    undefined,
  );
}

/** The middle of a ring's label: at its top, else its bottom, else where it leaves the map near the top. */
export function ringLabelAt(centre: Point, radius: number, box: Box, margin = 14): Point | null {
  const seen = ({ x, y }: Point) => y >= margin && y <= box.height - margin && x >= 0 && x <= box.width;
  const pole = [centre.y - radius, centre.y + radius].map((y) => ({ x: centre.x, y })).find(seen);
  if (pole) return pole;

  const y = margin + RING_PILL.height / 2;
  const up = centre.y - y;
  if (up <= 0 || up >= radius) return null;
  const across = Math.sqrt(radius ** 2 - up ** 2);
  const half = RING_PILL.width / 2;
  const crossings = [centre.x + across, centre.x - across].filter((x) => x >= half && x <= box.width - half);
  return (
    nearestTo(
      { x: box.width / 2, y },
      crossings.map((x) => ({ x, y })),
    ) ?? null
  );
}

/** The rectangles of the labels that the rings have. */
export function ringPills(centre: Point, radii: readonly number[], box: Box): Rect[] {
  const { width, height } = RING_PILL;
  return radii
    .map((radius) => ringLabelAt(centre, radius, box))
    .filter((at) => at !== null)
    .map(({ x, y }) => ({ x: x - width / 2, y: y - height / 2, width, height }));
}

/** How far down the lowered sheet stands. */
export const peekOffset = (full: number, peek: number): number => Math.max(0, full - peek);

const FLICK = 600;

/** Where a sheet let go at `y` comes to rest; the speed in points a second, downwards. */
export function snapTo(y: number, velocityY: number, offset: number): 'expanded' | 'peek' {
  'worklet';
  if (Math.abs(velocityY) > FLICK) return velocityY < 0 ? 'expanded' : 'peek';
  return y < offset / 2 ? 'expanded' : 'peek';
}
