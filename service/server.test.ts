import { get } from 'node:http';
import { afterAll, expect, test } from 'vitest';

import { startService } from './server';

const { url, stop } = await startService({ port: 0, quiet: true });
afterAll(stop);

test.each([
  [{}, 200],
  [{ origin: 'http://localhost:8081' }, 200],
  [{ origin: 'https://elsewhere.example' }, 403],
  [{ host: 'elsewhere.example:4100' }, 403],
  [{ host: 'localhost.elsewhere.example' }, 403],
])('/control asked with %j answers %i', async (headers, status) => {
  const answered = new Promise((resolve) => {
    get(`${url}/control/members`, { headers }, (answer) => resolve(answer.resume().statusCode));
  });
  expect(await answered).toBe(status);
});
