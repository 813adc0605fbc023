import { afterEach, expect, it } from 'vitest';

import type { NearbyPage } from '@/core/wire/nearby';

import { DAY } from '../../kit/time';
import { client } from '../../test-service';

const HOME = { lat: 35.7, lng: 51.4 };
const GARDEN = 1;

async function member(wish: object = {}, only: string[] = []) {
  const { memberId: id } = await client.control('/accounts', { verified: true, cityId: 1, ...wish });
  await client.control('/deck', { memberId: id, only });
  const ask = async (method: string, path: string, body?: unknown) =>
    (await client.control(`/as/${id}`, { method, path, body })).body;
  return {
    id,
    ask,
    /** So many degrees north of home. */
    stand: (north: number, east = 0) =>
      ask('POST', '/location', { lat: HOME.lat + north, lng: HOME.lng + east }),
    page: (): Promise<NearbyPage> => ask('GET', '/nearby?w=390&h=430'),
    /** As "lt2: a b, lt5: c". */
    async sees() {
      const { bands }: NearbyPage = await ask('GET', '/nearby?w=390&h=430');
      return bands
        .map(({ band, people }) => `${band}: ${people.map((person) => person.id).join(' ')}`)
        .join();
    },
  };
}

/** A man for each, with the garden among his favourite places. */
const men = (count: number) =>
  Promise.all(
    Array.from({ length: count }, async () => {
      const he = await member({ gender: 'man' });
      await he.ask('PUT', '/profile/places', { placeIds: [GARDEN] });
      return he;
    }),
  );

afterEach(() => client.control('/clock', { at: null }));

it('puts people into bands by how far they really are, also while the member is on a trip', async () => {
  const [near, far, farther, silent] = await men(4);
  const me = await member({}, [silent.id, farther.id, far.id, near.id]);
  await Promise.all([me.stand(0), near.stand(0.01), far.stand(0.03), farther.stand(-0.1)]);
  const bands = `lt2: ${near.id},lt5: ${far.id},lt15: ${farther.id},same_city: ${silent.id}`;
  expect(await me.sees()).toBe(bands);

  const deck = async () => (await me.ask('GET', '/discover/deck')).basis;
  await me.ask('PUT', '/travel', { cityId: 41, days: 3 });
  expect([await me.sees(), await deck()]).toMatchObject([bands, { source: 'travel', cityNameEn: 'Isfahan' }]);
  await client.control('/clock', { advanceMs: 3 * DAY });
  expect([await me.ask('GET', '/travel'), await deck()]).toMatchObject([null, { source: 'device' }]);
});

it('tells nobody where someone is, from however many places they ask and in whatever order they look', async () => {
  const [he, other] = await men(2);
  const me = await member({}, [he.id, other.id]);
  await other.stand(0);
  async function probed() {
    const answers = [];
    for (const north of [-0.05, -0.03, -0.018, 0, 0.018, 0.03, 0.05]) {
      await me.stand(north, north / 2);
      const { cards } = await me.ask('GET', '/discover/deck');
      answers.push(
        await me.sees(),
        cards.map((card: { id: string }) => card.id),
      );
    }
    return answers;
  }
  await he.stand(0.004, 0.004);
  const there = await probed();
  await he.stand(-0.004, -0.004);
  expect(await probed()).toEqual(there);
});

it('uses nothing of the last position once sharing is off, on either side', async () => {
  const [he] = await men(1);
  const me = await member({}, [he.id]);
  await Promise.all([me.stand(0), he.stand(0)]);
  const share = (who: typeof me, approximateLocation: boolean) =>
    who.ask('PATCH', '/settings/privacy', { approximateLocation });

  for (const on of [false, true]) await share(he, on);
  expect(await me.sees()).toBe(`same_city: ${he.id}`);
  await he.stand(0);
  expect(await me.sees()).toBe(`lt2: ${he.id}`);
  await share(me, false);
  expect(await me.sees()).toBe(`same_city: ${he.id}`);
  expect(await me.page()).toMatchObject({ mode: 'manual_city', area: null, city: { nameEn: 'Tehran' } });
  expect((await me.stand(0)).code).toBe('location_sharing_off');
});

it('opens the outside provider’s map at the same place wherever in the city the member is', async () => {
  await client.control('/map', { key: 'any' });
  const me = await member();
  const opening = async () => (await me.page()).live?.centre;
  await me.stand(0);
  const there = await opening();
  await me.stand(0.05);
  expect([await opening(), there]).toEqual([there, { lat: 35.69, lng: 51.42 }]);
  await client.control('/map', {});
});

it('leaves whoever tries the app far from every town among the people of the city they chose', async () => {
  const me = await member({}, ['kaveh']);
  const berlin = { lat: 52.52, lng: 13.4 };
  expect((await me.ask('POST', '/location/check', berlin)).sameCity).toBe(true);
  expect(await me.ask('POST', '/location', berlin)).toMatchObject({ source: 'device', cityNameEn: 'Tehran' });
  expect([await me.sees(), (await me.page()).area]).toEqual(['same_city: kaveh', null]);
});

it('has whoever is blocked, incognito, paused or answered on no band and at no place', async () => {
  const [blocked, blocker, shy, paused, passed, seen] = await men(6);
  const all = [blocked, blocker, shy, paused, passed, seen];
  const me = await member(
    {},
    all.map(({ id }) => id),
  );
  await Promise.all([me, ...all].map((each) => each.stand(0)));
  const atGarden = async () =>
    (await me.ask('GET', `/spots/${GARDEN}/people`)).map(({ id }: { id: string }) => id);
  expect(await atGarden()).toHaveLength(6);

  await me.ask('POST', `/discover/${blocked.id}/block`, {});
  await blocker.ask('POST', `/discover/${me.id}/block`, {});
  await shy.ask('POST', `/discover/${me.id}/like`, {});
  await shy.ask('PATCH', '/settings/privacy', { incognito: true });
  await paused.ask('POST', '/account/pause', { paused: true });
  await me.ask('POST', `/discover/${passed.id}/pass`, {});
  expect([await me.sees(), await atGarden()]).toEqual([`lt2: ${seen.id}`, [seen.id]]);

  await seen.ask('PATCH', '/settings/privacy', { incognito: true });
  await me.ask('DELETE', `/discover/${passed.id}/pass`);
  await passed.ask('PATCH', '/settings/privacy', { incognito: true });
  expect((await me.page()).spots).toEqual([]);
});

it('counts openings against the day’s limit, and begins anew at six in Tehran', async () => {
  await client.control('/clock', { at: '2026-03-10T02:29:00Z' });
  const people = await men(4);
  const ids = people.map(({ id }) => id);
  const me = await member({}, ids);
  await client.control('/deck', { memberId: me.id, limit: 2 });
  const open = async (id: string) => (await me.ask('POST', `/nearby/people/${id}/open`, {})).opened;

  expect([await open(ids[3]), await open(ids[3])]).toEqual([true, true]);
  const spot = await me.ask('POST', `/spots/${GARDEN}/open`, {});
  expect(spot).toMatchObject({ opened: true, ids: [ids[0], ids[3]], end: 'daily_limit' });
  expect([await open(ids[1]), await open(ids[0])]).toEqual([false, true]);
  expect(await me.page()).toMatchObject({
    bands: [],
    end: 'daily_limit',
    resetsAt: '2026-03-10T02:30:00.000Z',
  });

  await client.control('/clock', { advanceMs: 60_000 });
  expect([await me.sees(), await open(ids[1])]).toEqual([`same_city: ${ids.join(' ')}`, true]);
});

it('draws every place within its ring and inside the map', async () => {
  const { memberId } = await client.control('/accounts', { verified: true, cityId: 1 });
  await client.control(`/as/${memberId}`, { method: 'POST', path: '/location', body: HOME });
  const answer = await client.control(`/as/${memberId}`, { method: 'GET', path: '/nearby?w=390&h=430' });
  const { spots, area }: NearbyPage = answer.body;
  const [lt2, lt5, lt15] = area?.rings.map(({ r }) => r) ?? [];
  const within = (nameEn: string, from: number, to: number) => {
    const spot = spots.find((each) => each.nameEn === nameEn);
    const away = spot && area ? Math.hypot(spot.x - area.x, spot.y - area.y) : NaN;
    return away > from && away < to;
  };
  expect([within('Laleh Park', 0, lt2), within('Mellat Park', lt5, lt15)]).toEqual([true, true]);
  expect(spots.filter(({ x, y }) => x < 22 || x > 368 || y < 22 || y > 408)).toEqual([]);
});
