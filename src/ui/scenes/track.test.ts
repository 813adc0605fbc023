import { describe, expect, it } from 'vitest';

import { EASE, sample, type Track } from './track';

const bump: Track = [
  [0, 0.4, 0.8, 1],
  [0, 10, 4, 4],
];

describe('sample', () => {
  it('holds the ends and meets every keyframe, whatever the curve', () => {
    for (const ease of [undefined, ...Object.values(EASE)]) {
      const at = [-1, 0, 0.4, 0.8, 1, 2].map((time) => sample(bump, time, 0, ease));
      expect(at).toEqual([0, 0, 10, 4, 4, 4]);
    }
  });

  it('runs straight without a curve and bends with one', () => {
    expect(sample(bump, 0.2, 0)).toBe(5);
    expect(sample(bump, 0.2, 0, EASE.inOut)).toBeCloseTo(5, 3);
    expect(sample(bump, 0.1, 0, EASE.in)).toBeLessThan(1);
    expect(sample(bump, 0.1, 0, EASE.out)).toBeGreaterThan(3.5);
  });

  it('overshoots inside a segment with the spring', () => {
    const segment: Track = [
      [0, 1],
      [0, 1],
    ];
    const values = Array.from({ length: 101 }, (_, i) => sample(segment, i / 100, 0, EASE.spring));
    expect(Math.max(...values)).toBeCloseTo(1.053, 2);
  });

  it('jumps between two keyframes of the same time', () => {
    const jump: Track = [
      [0, 0.5, 0.5, 1],
      [1, 1, 7, 7],
    ];
    expect([0.5, 0.51].map((time) => sample(jump, time, 0))).toEqual([1, 7]);
  });

  it('rests without a track and stands still on a single keyframe', () => {
    expect(sample(undefined, 0.5, 1)).toBe(1);
    expect([0, 0.5, 1].map((time) => sample([[0.5], [3]], time, 0))).toEqual([3, 3, 3]);
  });
});
