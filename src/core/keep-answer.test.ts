import { expect, test } from 'vitest';

import { inTurn, readInTurn } from './keep-answer';

test('a read never overtakes the writes that were asked for before it, even a failing one', async () => {
  const key = ['record'];
  let stored = 'old';
  const later = () => new Promise((resolve) => setTimeout(resolve, 5));
  const failing = inTurn(key, () => later().then(() => Promise.reject(new Error('lost'))));
  const writing = inTurn(key, async () => {
    await later();
    stored = 'new';
  });
  expect(await readInTurn(key, async () => stored)).toBe('new');
  await expect(failing).rejects.toThrow('lost');
  await writing;
});
