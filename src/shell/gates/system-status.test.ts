import { expect, test } from 'vitest';

import { maintenanceTime } from './system-status';

test('a maintenance without a readable end names no time', () => {
  for (const until of [undefined, null, '', 'soon']) expect(maintenanceTime(until, 'en')).toBeNull();
});
