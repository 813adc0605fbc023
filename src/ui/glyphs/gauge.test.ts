import { describe, expect, it } from 'vitest';

import { gaugeArc, gaugePoint } from './gauge';

describe('gauge', () => {
  it('runs from the lower left over the top to the lower right', () => {
    const at = (fraction: number) => {
      const { x, y } = gaugePoint(fraction);
      return [x, y].map((v) => Number(v.toFixed(2)));
    };
    expect(at(0)).toEqual([5, 17]);
    expect(at(0.5)).toEqual([12, 2.34]);
    expect(at(1)).toEqual([19, 17]);
  });

  it('takes the long way round once the arc is more than half a circle', () => {
    const flag = (fraction: number) => /A9 9 0 (\d) 1/.exec(gaugeArc(fraction))?.[1];
    expect([0, 0.69, 0.7, 1].map(flag)).toEqual(['0', '0', '1', '1']);
  });
});
