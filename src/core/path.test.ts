import { expect, test } from 'vitest';

import { http } from './http';
import { path } from './path';

test.each([
  ['t_1', '/chat/threads/t_1/read'],
  ['../../account/delete?', '/chat/threads/..%2F..%2Faccount%2Fdelete%3F/read'],
  ['%2e%2e', '/chat/threads/%252e%252e/read'],
  [7, '/chat/threads/7/read'],
])('the id %s stays one segment', (id, expected) => {
  expect(path`/chat/threads/${id}/read`).toBe(expected);
});

test.each(['', '.', '..'])('a request for the id "%s" is refused before it is sent', async (id) => {
  await expect(http.post(path`/chat/threads/${id}/read`)).rejects.toMatchObject({ code: 'not_found' });
  await expect(http.delete(path`/profile/photos/${id}`)).rejects.toMatchObject({ code: 'not_found' });
});
