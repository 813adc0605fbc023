import { expect, test } from 'vitest';

import { standingOf } from './standing';

test.each([
  [undefined, undefined, undefined, 'j6.u.statusUnverified', 'j6.summary.cityOnly'],
  ['verified', {}, 'device', 'j6.status.verifiedVisible', 'j6.u.summaryBandOnly'],
  ['verified', { showInDiscover: false }, 'city', 'j6.u.statusVerifiedHidden', 'j6.summary.cityOnly'],
  ['human_review', { approximateLocation: false }, 'device', 'j6.u.statusPending', 'j6.summary.cityOnly'],
] as const)('%s with %o, placed by %s', (state, privacy, source, title, location) => {
  expect(standingOf(state, privacy, source)).toMatchObject({ title, location });
});
