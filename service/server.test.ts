import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';

import { createClient } from './client';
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

test('an account from an earlier start takes a setting that is new since', async () => {
  const dataFile = join(mkdtempSync(join(tmpdir(), 'quorel-')), 'data.json');
  const before = await startService({ port: 0, quiet: true, dataFile });
  const { memberId } = await createClient(before.url).control('/accounts', {});
  const path = '/settings/notifications';
  const ask = async (at: string, request: object) =>
    (await createClient(at).control(`/as/${memberId}`, { method: 'GET', path, ...request })).body;
  const { haptics, ...switches } = await ask(before.url, {});
  await before.stop();

  const kept = JSON.parse(readFileSync(dataFile, 'utf8'));
  kept.members[memberId].data.notifications = { ...switches, games: false };
  writeFileSync(dataFile, JSON.stringify(kept));
  const now = await startService({ port: 0, quiet: true, dataFile });
  expect(await ask(now.url, {})).toEqual({ ...switches, games: false, haptics });
  expect(await ask(now.url, { method: 'PATCH', body: { haptics: !haptics } })).toMatchObject({
    haptics: !haptics,
  });
  await now.stop();
});
