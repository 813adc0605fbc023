import { expect, test } from 'vitest';

import {
  lengthToBox,
  peekOffset,
  PIN,
  RING_PILL,
  ringLabelAt,
  ringPills,
  separatePins,
  snapTo,
  toBox,
  type Box,
  type Point,
  type Rect,
} from './map-model';

const far = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
const overlap = (a: Rect, b: Rect) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
const square = ({ x, y }: Point): Rect => ({ x: x - PIN / 2, y: y - PIN / 2, width: PIN, height: PIN });

test('places come from the box of the service; lengths go by its width', () => {
  const box = { width: 400, height: 300 };
  expect(toBox({ id: 7, x: 50, y: 50 }, { width: 100, height: 100 }, box)).toEqual({ id: 7, x: 200, y: 150 });
  expect(lengthToBox(10, { width: 100, height: 999 }, box)).toBe(40);
  for (const none of [null, undefined, { width: 0, height: 0 }]) {
    expect(toBox({ x: 50, y: 50 }, none, box)).toEqual({ x: 50, y: 50 });
    expect(lengthToBox(10, none, box)).toBe(10);
  }
});

const ROOMY = { width: 1000, height: 1000 };

test('two pins at one point move apart along a slope, without a change to the given ones', () => {
  const given = [
    { x: 500, y: 500 },
    { x: 500, y: 500 },
  ];
  const [a, b] = separatePins(given, ROOMY, 50, 1);
  expect(far(a, b)).toBeCloseTo(48.88, 2);
  expect((b.x - a.x) / (b.y - a.y)).toBeCloseTo(2);
  const [c, d] = separatePins(given, ROOMY);
  expect(far(c, d)).toBeCloseTo(50);
  expect(given[0]).toEqual({ x: 500, y: 500 });
});

test.each<[string, Point[], Box, Rect[], Point[]]>([
  [
    'just far enough apart',
    [
      { x: 100, y: 100 },
      { x: 150, y: 100 },
    ],
    ROOMY,
    [],
    [
      { x: 100, y: 100 },
      { x: 150, y: 100 },
    ],
  ],
  ['beyond the edge', [{ x: 99, y: -5 }], { width: 100, height: 100 }, [], [{ x: 78, y: 22 }]],
  ['on a label', [{ x: 500, y: 495 }], ROOMY, [{ x: 440, y: 488, ...RING_PILL }], [{ x: 500, y: 464 }]],
  ['at a label', [{ x: 500, y: 466 }], ROOMY, [{ x: 440, y: 488, ...RING_PILL }], [{ x: 500, y: 466 }]],
  [
    'where a label leaves no room',
    [{ x: 70, y: 40 }],
    { width: 140, height: 80 },
    [{ x: 10, y: 28, ...RING_PILL }],
    [{ x: 70, y: 40 }],
  ],
])('a pin %s', (_, pins, box, labels, expected) => {
  expect(separatePins(pins, box, undefined, undefined, labels)).toEqual(expected);
});

/** Always the same cities. */
function dice(seed: number) {
  return (from: number, to: number) => {
    seed = (seed * 1_103_515_245 + 12_345) % 2 ** 31;
    return from + (seed / 2 ** 31) * (to - from);
  };
}

test('in no city do pins and ring labels cover each other or leave the map', () => {
  const roll = dice(1);
  for (let city = 0; city < 600; city++) {
    const box = { width: Math.round(roll(340, 480)), height: Math.round(roll(250, 700)) };
    const centre = { x: box.width * roll(0.3, 0.7), y: box.height * roll(0.3, 0.7) };
    const near = roll(10, 60);
    const labels = ringPills(centre, [near, near + roll(5, 60), near + roll(70, 300)], box);
    const crowd = roll(0, 1);
    const spots = Array.from({ length: Math.round(roll(0, 20)) }, () => ({
      x: centre.x + crowd * roll(-0.5, 0.5) * box.width,
      y: centre.y + crowd * roll(-0.5, 0.5) * box.height,
    }));
    const pins = separatePins(spots, box, undefined, undefined, labels);

    const touching = [
      ...pins.filter((pin, i) => pins.slice(i + 1).some((other) => far(pin, other) < PIN - 1e-6)),
      ...pins.filter((pin) => labels.some((label) => overlap(square(pin), label))),
      ...labels.filter((label, i) => labels.slice(i + 1).some((other) => overlap(label, other))),
      ...pins.filter(({ x, y }) => Math.min(x, y, box.width - x, box.height - y) < PIN / 2),
    ];
    expect(touching, `city ${city}, ${spots.length} spots in ${box.width} by ${box.height}`).toEqual([]);
  }
});

test.each<[string, Point, number, Point | null]>([
  ['at its top', { x: 150, y: 114 }, 100, { x: 150, y: 14 }],
  ['at its bottom, when the top is out of sight', { x: 150, y: 100 }, 100, { x: 150, y: 200 }],
  [
    'where it crosses the top, nearest to the middle',
    { x: 120, y: 200 },
    190,
    { x: 120 + Math.sqrt(190 ** 2 - 174 ** 2), y: 26 },
  ],
  ['nowhere, when it lies all around the map', { x: 150, y: 150 }, 400, null],
  ['nowhere, when its centre is above that line', { x: 150, y: 20 }, 400, null],
])('a ring is labelled %s', (_, centre, radius, expected) => {
  expect(ringLabelAt(centre, radius, { width: 300, height: 300 })).toEqual(expected);
});

test('a ring whose place is taken by the label of another is labelled elsewhere', () => {
  const box = { width: 300, height: 300 };
  const [inner, outer] = ringPills({ x: 150, y: 150 }, [30, 40], box);
  expect(outer).toEqual({ x: 90, y: 98, ...RING_PILL });
  expect(inner).toEqual({ x: 90, y: 168, ...RING_PILL });
});

test.each([
  [100, 0, 'expanded'],
  [260, 0, 'peek'],
  [250, 0, 'peek'],
  [480, -601, 'expanded'],
  [480, -600, 'peek'],
  [20, 601, 'peek'],
  [20, 600, 'expanded'],
])('a sheet let go at %i of 500 with speed %i comes to rest %s', (y, speed, rest) => {
  expect(snapTo(y, speed, 500)).toBe(rest);
});

test('a sheet no taller than what shows of it has nowhere to go', () => {
  expect(peekOffset(600, 232)).toBe(368);
  expect(peekOffset(380, 400)).toBe(0);
});
