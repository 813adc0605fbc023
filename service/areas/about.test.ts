import { expect, it } from 'vitest';

import { DAY } from '../kit/time';
import { client } from '../test-service';

async function member(wish = {}) {
  const { memberId, ...tokens } = await client.control('/accounts', wish);
  let { accessToken, refreshToken } = tokens;
  // The clock is moved beyond the life of a token.
  const ask = async (method: string, path: string, body?: unknown) => {
    ({ accessToken, refreshToken } = (await client.api('POST', '/auth/refresh', { refreshToken })).body);
    return client.api(method, path, body, accessToken);
  };
  return { memberId, ask, save: (patch: object) => ask('PUT', '/profile/about', patch) };
}

it('merges what is saved, counts the answers and shows others only what is told', async () => {
  const { memberId, ask, save } = await member();
  await save({ heightCm: 170, weightKg: 71, bodyDesc: 'slim', religion: 'bahai', hookah: 'yes' });
  const { body } = await save({ heightUndisclosed: true, birthCountry: 'XX', exercise: 'daily' });
  expect(body.about).toMatchObject({
    answered: ['height', 'exercise', 'birth_country', 'religion', 'weight'],
    done: true,
  });

  const shown = async () => (await ask('GET', `/discover/profiles/${memberId}`)).body.about;
  expect(await shown()).toMatchObject({
    heightCm: null,
    birthCountry: null,
    religion: null,
    bodyDesc: null,
    exercise: 'daily',
  });
  expect((await save({ heightCm: 170, exercise: null })).body.about.done).toBe(false);
  expect(await shown()).toMatchObject({ heightCm: 170, exercise: null });
});

it.each([
  [{ heightCm: 211 }, 'heightCm'],
  [{ weightKg: 64.5 }, 'weightKg'],
  [{ birthCountry: 'XK' }, 'birthCountry'],
  [{ hookah: 'undisclosed' }, 'hookah'],
  [{ educationField: 'x'.repeat(31) }, 'educationField'],
  [{ religion: 'other' }, 'religionOther'],
  [{ languages: [{ code: 'other' }] }, 'languages'],
  [{ languages: [{ code: 'fa' }, { code: 'fa' }] }, 'languages'],
])('refuses %j and keeps nothing of it', async (patch, field) => {
  const { ask, save } = await member();
  expect(await save({ alcohol: 'no', ...patch })).toMatchObject({ status: 400, body: { field } });
  expect((await ask('GET', '/profile/me')).body.about).toBeNull();
});

it('reminds from the second day on, and nudges only after someone has opened the profile', async () => {
  const { memberId, ask, save } = await member({ verified: true });
  const due = async () => (await ask('GET', '/profile/about/nudge')).body;
  await save({ heightCm: 170 });
  expect(await due()).toEqual({ nudge: null, feedCard: null });
  const missing = { fields: ['languages', 'exercise', 'education'] };
  const days = (count: number) => client.control('/clock', { advanceMs: count * DAY });

  await days(1);
  expect(await due()).toEqual({ nudge: null, feedCard: missing });
  const visitor = await member({ gender: 'man', verified: true });
  await visitor.ask('GET', `/discover/profiles/${memberId}`);
  expect((await due()).nudge).toEqual(missing);

  await ask('POST', '/profile/about/nudge', {});
  await ask('POST', '/profile/about/nudge/card', { event: 'dismissed' });
  await days(6);
  expect(await due()).toEqual({ nudge: null, feedCard: null });
  await days(1);
  expect(await due()).toEqual({ nudge: null, feedCard: missing });
  await ask('POST', '/profile/about/nudge', { disable: true });
  expect(await due()).toEqual({ nudge: null, feedCard: null });
});
