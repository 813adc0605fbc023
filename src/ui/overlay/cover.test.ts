import { expect, it } from 'vitest';

import { coverOverlays, useCovers } from './cover';

it('lasts until everyone who covered has lifted, each once', () => {
  const [lock, gate] = [coverOverlays(), coverOverlays()];
  lock();
  lock();
  expect(useCovers.getState().up).toBe(1);
  gate();
  expect(useCovers.getState().up).toBe(0);
});
