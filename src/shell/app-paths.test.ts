import { expect, test, vi } from 'vitest';

import { appPathFor } from './app-paths';

vi.mock('expo-router', () => ({ router: {} }));

test.each([
  ['quorel://chat/7', '/chat/7'],
  ['quorel:///chat/7?from=push', '/chat/7?from=push'],
  ['//settings', '/settings'],
  ['/messages/a%2Fb', '/chat/a%2Fb'],
  ['/safety/export?ref=QRL-7K2M', '/help/tickets/new?topic=data_request&ref=QRL-7K2M'],
  ['/spots/12/people', '/nearby'],
  ['/dev/foundations', null],
  ['/nowhere', null],
  ['/banned', null],
  ['quorel://under-18?x=1', null],
  ['/settings/restore', null],
  ['/verification/verified', null],
  ['/report/7/submitted', null],
  ['/report/7', '/report/7'],
  ['', null],
])('%s opens %s', (link, path) => {
  expect(appPathFor(link)).toBe(path);
});
