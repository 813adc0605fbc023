import { expect, test } from 'vitest';

import { kf, TURN, WINK, type Track } from './keyframes';

test('the curve shapes each segment by itself', () => {
  const track: Track = [[0.2, 10], [0.4, 20], [0.4, 30], [0.8, 50]]; // prettier-ignore
  expect([0, 0.2, 0.4, 0.8, 1].map((p) => kf(p, track))).toEqual([10, 10, 20, 50, 50]);
  const square = (k: number) => k * k;
  expect(kf(0.3, track, square)).toBeCloseTo(12.5);
  expect(kf(0.6, track, square)).toBeCloseTo(35);
});

test('a wink starts from the face at rest and comes back to it', () => {
  const { browDraw, rayScale, ...visible } = WINK;
  for (const track of Object.values(visible)) expect(kf(1, track)).toBe(kf(0, track));
  expect([kf(0, browDraw), kf(1, browDraw)].map(Math.abs)).toEqual([1, 1]);
  expect(kf(0, WINK.rayOpacity)).toBe(0);
});

test('every track is in order from 0 to 1', () => {
  for (const track of Object.values({ ...TURN, ...WINK })) {
    const places = track.map(([p]) => p);
    expect(places).toEqual([0, ...places.slice(1, -1).sort((a, b) => a - b), 1]);
  }
});
