import { expect, test } from 'vitest';

import { shotGuardOf } from './shot-rules';

const sara = { firstName: ' Sara ', photoUrl: 'a', screenshotProtect: true };
const open = { firstName: 'Mina', photoUrl: 'b', screenshotProtect: false };

test.each([
  ['nobody', [null, undefined], false, null],
  ['one protected person', [sara], true, 'Sara'],
  ['one among others', [sara, open], true, null],
  ['someone who does not mind', [open], false, null],
  ['someone without a photo', [{ ...sara, photoUrl: null }], false, null],
  ['a card that says nothing', [{ firstName: 'Nika' }, { ...open, photoUrl: null }], true, 'Nika'],
])('the guard for %s', (_, subjects, protect, name) => {
  expect(shotGuardOf(subjects)).toEqual({ protect, name });
});
