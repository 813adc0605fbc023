import { expect, test } from 'vitest';

import { reasonText } from './reason-text';

test.each([
  ['scam', 'j7.u.restricted.reason.scam'],
  ['other', null],
  ['sorcery', null],
  [undefined, null],
])('the reason "%s" is told as %s', (category, text) => {
  expect(reasonText(category, 'reason')).toBe(text);
});
