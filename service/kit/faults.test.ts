import { expect, test } from 'vitest';

import { client, url } from '../test-service';

const status = (signal?: AbortSignal) => fetch(`${url}/v1/system/status`, { signal });
const next = (fault: object) => client.control('/faults', { path: '/system/*', ...fault });

test('a fault meets as many requests as asked, then the true answer is back', async () => {
  await next({ times: 2, status: 503, code: 'maintenance', retryAfterSec: 30 });
  for (let n = 0; n < 2; n++) {
    const answer = await status();
    expect(answer.status).toBe(503);
    expect(await answer.json()).toMatchObject({ code: 'maintenance', retryAfterSec: 30 });
  }
  expect(await (await status()).json()).toMatchObject({ updateRequired: false });
});

test('answers can be cut, empty, halted or missing', async () => {
  const whole = await (await status()).text();
  await next({ failure: 'truncated' });
  expect(await (await status()).text()).toBe(whole.slice(0, Math.floor(whole.length / 2)));
  await next({ failure: 'empty' });
  expect(await (await status()).text()).toBe('');
  await next({ failure: 'drop' });
  await expect(status()).rejects.toThrow('fetch failed');
  await next({ failure: 'halted' });
  const halted = await status(AbortSignal.timeout(200));
  await expect(halted.text()).rejects.toThrow('timeout');
  await next({ failure: 'stall' });
  await expect(status(AbortSignal.timeout(200))).rejects.toThrow('timeout');

  const arrivals = await client.control('/arrivals?path=/system');
  expect(arrivals.at(-1)).toMatchObject({ method: 'GET', path: '/system/status', cancelled: true });
});
