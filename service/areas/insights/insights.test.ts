import { expect, it } from 'vitest';

import { DAY, HOUR } from '../../kit/time';
import { client } from '../../test-service';

async function member() {
  const { memberId: id } = await client.control('/accounts', { verified: true });
  const ask = async (method: string, path: string, body?: object) =>
    (await client.control(`/as/${id}`, { method, path, body })).body;
  return { id, ask };
}
const later = (advanceMs: number) => client.control('/clock', { advanceMs });

it('counts each viewer once for thirty days, but not the member or somebody blocked', async () => {
  const [me, twice, blocked] = [await member(), await member(), await member()];
  for (const viewer of [me, twice, twice, blocked]) await viewer.ask('GET', `/discover/profiles/${me.id}`);
  const views = async () => (await me.ask('GET', '/me/insights')).profileViews30d;
  expect(await views()).toBe(2);

  await me.ask('POST', `/discover/${blocked.id}/block`, {});
  expect(await views()).toBe(1);
  await later(31 * DAY);
  expect(await views()).toBe(0);
});

it('lists active interest, and tells nothing of somebody who has hidden until they leave the list', async () => {
  const me = await member();
  const [answered, hidden, passed, blocked] = [
    await member(),
    await member(),
    await member(),
    await member(),
  ];
  for (const person of [answered, hidden, passed, blocked]) {
    await person.ask('POST', `/discover/${me.id}/like`, {});
    await later(HOUR);
  }
  await me.ask('POST', `/discover/${answered.id}/like`, {});
  await me.ask('POST', `/discover/${passed.id}/pass`, {});
  await blocked.ask('POST', `/discover/${me.id}/block`, {});
  await hidden.ask('POST', '/account/pause', { paused: true });

  expect((await me.ask('GET', '/me/interested-in-you')).people).toMatchObject([
    { id: hidden.id, unavailable: true, firstName: '', photoUrl: null, cityName: null },
    { id: answered.id, unavailable: false, mutual: true, cityNameEn: 'Tehran' },
  ]);
  const count = async () => (await me.ask('GET', '/me/insights')).interestedInYou30d;
  await later(HOUR);
  expect(await count()).toBe(1);
  await later(30 * DAY);
  expect(await count()).toBe(0);
});
