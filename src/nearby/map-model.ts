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

/** Across. */
export const PIN = 44;
/** Small enough to leave the neighbours light. */
export const PIN_SHADOW = '0px 4px 12px rgba(16,10,28,0.18)';
const PIN_BOX: Box = { width: PIN, height: PIN };
/** Between a pin and the label it made way for. */
const CLEARANCE = 2;

/** From the box in which the service placed it; without one it is in screen points already. */
export function toBox<P extends Point>(point: P, map: Box | null | undefined, box: Box): P {
  if (!map?.width || !map.height) return point;
  return { ...point, x: (point.x * box.width) / map.width, y: (point.y * box.height) / map.height };
}

export const lengthToBox = (length: number, map: Box | null | undefined, box: Box): number =>
  map?.width ? (length * box.width) / map.width : length;

/** Whether they share more than an edge. */
export const meets = (a: Rect, b: Rect): boolean =>
  a.x + a.width > b.x && a.x < b.x + b.width && a.y + a.height > b.y && a.y < b.y + b.height;

const around = ({ x, y }: Point, { width, height }: Box): Rect => ({
  x: x - width / 2,
  y: y - height / 2,
  width,
  height,
});

const distanceOf = (a: Point, b: Point): number => Math.hypot(b.x - a.x, b.y - a.y);

/** Moves pins off each other and off the obstacles, as little as it takes. */
export function separatePins<P extends Point>(
  pins: readonly P[],
  box: Box,
  distance = 50,
  passes = 24,
  obstacles: readonly Rect[] = [],
): P[] {
  const moved = pins.map((pin) => ({ ...pin }));
  const right = box.width - PIN / 2;
  const bottom = box.height - PIN / 2;
  const blocked = (at: Point) => obstacles.some((rect) => meets(around(at, PIN_BOX), rect));
  const free = (at: Point) =>
    at.x >= PIN / 2 && at.x <= right && at.y >= PIN / 2 && at.y <= bottom && !blocked(at);

  for (let pass = 0; pass < passes; pass++) {
    let settled = true;
    moved.forEach((a, i) => {
      for (const b of moved.slice(i + 1)) {
        if (pushApart(a, b, distance)) settled = false;
      }
    });
    for (const pin of moved) {
      pin.x = Math.max(PIN / 2, Math.min(right, pin.x));
      pin.y = Math.max(PIN / 2, Math.min(bottom, pin.y));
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

  // Between two labels pins can push each other to and fro for ever: who still touches takes the next free place.
  const reach = Math.hypot(box.width, box.height);
  for (const pin of moved) {
    const clear = (at: Point) => moved.every((other) => other === pin || distanceOf(at, other) >= PIN);
    if (clear(pin) && !blocked(pin)) continue;
    Object.assign(
      pin,
      firstAround(pin, reach, (at) => free(at) && clear(at)),
    );
  }
  return moved;
}

/** Looks in ever wider circles. */
function firstAround({ x, y }: Point, reach: number, fits: (at: Point) => boolean): Point | undefined {
  for (let radius = 4; radius < reach; radius += 4) {
    for (let turn = 0; turn < 2 * Math.PI; turn += Math.PI / 16) {
      const at = { x: x + radius * Math.cos(turn), y: y + radius * Math.sin(turn) };
      if (fits(at)) return at;
    }
  }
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
  const away = PIN / 2 + CLEARANCE;
  return [
    { x, y: rect.y - away },
    { x, y: rect.y + rect.height + away },
    { x: rect.x - away, y },
    { x: rect.x + rect.width + away, y },
  ];
}

function nearestTo(from: Point, points: readonly Point[]): Point | undefined {
  return points.reduce<Point | undefined>(
    (best, point) => (best && distanceOf(best, from) <= distanceOf(point, from) ? best : point),
    undefined,
  );
}

/**
 * The middle of a ring's label: at its top, else its bottom, else where it leaves the map near the top.
 * Passes over places where the label would lie on one of the `others`.
 */
export function ringLabelAt(
  centre: Point,
  radius: number,
  box: Box,
  margin = 14,
  others: readonly Rect[] = [],
): Point | null {
  const clear = (at: Point) => !others.some((other) => meets(around(at, RING_PILL), other));
  const seen = ({ x, y }: Point) => y >= margin && y <= box.height - margin && x >= 0 && x <= box.width;
  const pole = [centre.y - radius, centre.y + radius]
    .map((y) => ({ x: centre.x, y }))
    .find((at) => seen(at) && clear(at));
  if (pole) return pole;

  const y = margin + RING_PILL.height / 2;
  const up = centre.y - y;
  if (up <= 0 || up >= radius) return null;
  const across = Math.sqrt(radius ** 2 - up ** 2);
  const half = RING_PILL.width / 2;
  const crossings = [centre.x + across, centre.x - across]
    .map((x) => ({ x, y }))
    .filter((at) => at.x >= half && at.x <= box.width - half && clear(at));
  return nearestTo({ x: box.width / 2, y }, crossings) ?? null;
}

/** What each ring's label takes, or null for a ring without one. */
export function ringLabels(centre: Point, radii: readonly number[], box: Box): (Rect | null)[] {
  const taken: Rect[] = [];
  const labels = radii.map((): Rect | null => null);
  // The widest first: it has the fewest places to choose from.
  for (const i of [...radii.keys()].sort((a, b) => radii[b] - radii[a])) {
    const at = ringLabelAt(centre, radii[i], box, undefined, taken);
    if (!at) continue;
    labels[i] = around(at, RING_PILL);
    taken.push(labels[i]);
  }
  return labels;
}

export const ringPills = (centre: Point, radii: readonly number[], box: Box): Rect[] =>
  ringLabels(centre, radii, box).filter((label) => label !== null);

/** How far down the lowered sheet stands. */
export const peekOffset = (full: number, peek: number): number => Math.max(0, full - peek);

const FLICK = 600;

/** Where a sheet let go at `y` comes to rest; the speed in points a second, downwards. */
export function snapTo(y: number, velocityY: number, offset: number): 'expanded' | 'peek' {
  'worklet';
  if (Math.abs(velocityY) > FLICK) return velocityY < 0 ? 'expanded' : 'peek';
  return y < offset / 2 ? 'expanded' : 'peek';
}
