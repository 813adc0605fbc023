import { expect, test } from 'vitest';

import { memberLeft } from '@/core/member';

import { noteAnnounced, useViewedBoard, viewKind, viewPeriod } from './viewed-board';

test('each tab keeps its own period, and the next member finds nothing of it', () => {
  const atStart = useViewedBoard.getState();
  viewPeriod('week', '2026-12-19');
  viewKind('month');
  viewPeriod('month', '1405-08');
  noteAnnounced('2026-12-19');
  expect(useViewedBoard.getState()).toEqual({
    kind: 'month',
    keys: { week: '2026-12-19', month: '1405-08' },
    announced: ['2026-12-19'],
  });
  memberLeft();
  expect(useViewedBoard.getState()).toEqual(atStart);
});
