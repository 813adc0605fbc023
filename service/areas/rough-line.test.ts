import { expect, test } from 'vitest';

import { client, url } from '../test-service';

test('a rough line loses some answers after the work is done, some requests before, and does so again by its seed', async () => {
  const walk = async () => {
    const { memberId, accessToken } = await client.control('/accounts', {});
    await client.control(`/rough-line/${memberId}`, { seed: 8 });
    const requests = Array.from({ length: 40 }, (_, n) =>
      fetch(`${url}/v1/me/hints/hint${n}`, {
        method: 'POST',
        headers: { authorization: `Bearer ${accessToken}` },
      }).then(
        async (answer) => `${answer.status} ${(await answer.text()).startsWith('{') ? 'true' : 'foreign'}`,
        () => 'none',
      ),
    );
    const answers = await Promise.all(requests);
    await fetch(`${url}/control/rough-line/${memberId}`, { method: 'DELETE' });
    const { body } = await client.api('GET', '/me/hints', undefined, accessToken);
    return answers.map((answer, n) => `${answer}, ${body.seen.includes(`hint${n}`) ? 'done' : 'not done'}`);
  };
  const [fates, again] = await Promise.all([walk(), walk()]);
  expect(new Set(fates)).toEqual(
    new Set([
      '200 true, done',
      'none, done',
      'none, not done',
      '200 foreign, not done',
      '403 foreign, not done',
      '502 foreign, not done',
    ]),
  );
  expect(again).toEqual(fates);
}, 30_000);
