import { afterEach, describe, expect, it } from 'vitest';

import type { Deck, PeopleSearchPage } from '@/core/wire/discover';

import { HOUR, MINUTE } from '../../kit/time';
import { client } from '../../test-service';

const WIDE = { ageMin: 18, ageMax: 99, see: ['man'] };
const TOWN = ['kaveh', 'arash', 'pouya', 'hamed', 'milad', 'omid', 'mohsen', 'amirali', 'niloufar'];

async function member(wish: object = {}, only: string[] = TOWN) {
  const { memberId: id } = await client.control('/accounts', { verified: true, ...wish });
  await client.control('/deck', { memberId: id, only });
  // Through /control, which signs in anew: the tests move the clock past any token.
  const ask = (method: string, path: string, body?: unknown) =>
    client.control(`/as/${id}`, { method, path, body });
  const deck = async (held = ''): Promise<Deck> => (await ask('GET', `/discover/deck?held=${held}`)).body;
  return { id, ask, deck, sees: async () => (await deck()).cards.map((card) => card.id) };
}

afterEach(() => client.control('/clock', { at: null }));

describe('the deck', () => {
  it('ends with those held, offers the next reach that brings someone, and says when the filters are to blame', async () => {
    const me = await member();
    await me.ask('POST', '/filters', WIDE);
    const near = await me.sees();
    expect(near).toEqual(['kaveh', 'arash', 'pouya', 'hamed', 'milad', 'omid']);
    expect(await me.deck(near.join())).toMatchObject({
      cards: [],
      end: 'exhausted',
      expansion: { to: 'other_cities' },
    });

    await me.ask('POST', '/filters', { ...WIDE, reach: 'other_cities' });
    expect((await me.deck(near.join())).cards).toMatchObject([{ id: 'mohsen', distanceBand: 'other_city' }]);

    const nobody = { ...WIDE, ageMin: 90 };
    expect((await me.ask('POST', '/filters/estimate', nobody)).body).toEqual({ any: false });
    expect((await me.ask('POST', '/filters', nobody)).body).toMatchObject({ reach: 'other_cities' });
    expect(await me.deck()).toMatchObject({ end: 'filters', expansion: null });
    await me.ask('POST', '/filters', { ...nobody, see: ['another'] });
    expect(await me.deck()).toMatchObject({ end: 'exhausted', expansion: null });
  });

  it('follows the member to the city of a trip', async () => {
    const me = await member();
    await me.ask('POST', '/filters', WIDE);
    await me.ask('PUT', '/travel', { cityId: 41, days: 2 });
    expect(await me.deck()).toMatchObject({ cards: [{ id: 'mohsen' }], basis: { source: 'travel' } });
  });

  it.each([
    [{ goals: ['serious'] }, { goals: ['unsure'] }],
    [{ jobs: ['architecture'] }, { jobs: ['law'] }],
    [{ relationships: ['single'] }, { relationships: ['divorced'] }],
    [
      { birthMonths: { calendar: 'jalali', months: [1] } },
      { birthMonths: { calendar: 'gregorian', months: [1] } },
    ],
    [
      { heightMin: 160, heightMax: 168 },
      { heightMin: 169, heightMax: 190 },
    ],
    [{ languages: ['en', 'de'] }, { languages: ['de'] }],
    [{ smoking: ['no'] }, { smoking: ['yes'] }],
    [{ exercise: ['sometimes'] }, { exercise: ['daily'] }],
    [{ education: ['master'] }, { education: ['phd'] }],
    [{ birthCountries: ['IR'] }, { birthCountries: ['CA'] }],
    [{ religions: [] }, { religions: ['christian'] }],
  ])('has a person with %j and not with %j', async (fitting, unfitting) => {
    const me = await member({ gender: 'man' }, ['niloufar']);
    await me.ask('POST', '/filters', { ...WIDE, see: ['woman'], ...fitting });
    expect(await me.sees()).toEqual(['niloufar']);
    await me.ask('POST', '/filters', { ...WIDE, see: ['woman'], ...unfitting });
    expect(await me.sees()).toEqual([]);
  });

  it('gives nothing away by filtering on a fact that the person hides', async () => {
    const he = await member({ gender: 'man' });
    const me = await member({}, [he.id]);
    await me.ask('POST', '/filters', { ...WIDE, alcohol: ['no'] });
    await he.ask('PUT', '/profile/about', { alcohol: 'socially', alcoholVisible: true });
    expect(await me.sees()).toEqual([]);
    await he.ask('PUT', '/profile/about', { alcoholVisible: false });
    expect(await me.sees()).toEqual([he.id]);
  });

  it('leaves out the paused, the blocked, and the incognito until they show interest', async () => {
    const [paused, blocker, shy] = await Promise.all(
      [{ paused: true }, {}, {}].map((wish) => member({ gender: 'man', ...wish })),
    );
    const me = await member({}, [paused.id, blocker.id, shy.id]);
    await me.ask('POST', '/filters', WIDE);
    await blocker.ask('POST', `/discover/${me.id}/block`, {});
    await shy.ask('PATCH', '/settings/privacy', { incognito: true });
    expect(await me.sees()).toEqual([]);
    for (const { id } of [paused, blocker, shy]) {
      expect((await me.ask('POST', `/discover/${id}/like`, {})).body.code).toBe('profile_not_found');
    }
    await shy.ask('POST', `/discover/${me.id}/like`, {});
    expect(await me.sees()).toEqual([shy.id]);
  });

  it('shares one day limit with the search, until six in the morning in Tehran', async () => {
    await client.control('/clock', { at: '2026-03-10T02:00:00Z' });
    const me = await member();
    await me.ask('POST', '/filters', WIDE);
    await client.control('/deck', { memberId: me.id, limit: 2 });
    expect(await me.deck('kaveh,arash')).toMatchObject({
      cards: [],
      end: 'daily_limit',
      resetsAt: '2026-03-10T02:30:00.000Z',
    });

    await me.ask('POST', '/discover/kaveh/pass', {});
    const opens = async (id: string) => (await me.ask('POST', `/search/people/${id}/open`, {})).body.opened;
    expect([await opens('omid'), await opens('omid'), await opens('hamed')]).toEqual([true, true, false]);
    expect(await me.sees()).toEqual(['omid']);

    await client.control('/clock', { advanceMs: HOUR / 2 });
    expect(await me.sees()).toEqual(['arash', 'pouya']);
  });
});

describe('interest', () => {
  it('makes one match, whose moment waits only for the one who was first', async () => {
    const [she, he] = [await member(), await member({ gender: 'man' })];
    expect((await she.ask('POST', `/discover/${he.id}/like`, { note: 'Call 0912 111 2233' })).body.code).toBe(
      'note_not_sent',
    );
    await she.ask('POST', `/discover/${he.id}/like`, { note: 'Nice kite' });
    expect((await he.ask('GET', '/discover/interested')).body.sheet).toMatchObject({
      id: she.id,
      note: 'Nice kite',
    });
    await he.ask('POST', '/discover/interested/seen', {});
    expect((await he.ask('GET', '/discover/interested')).body.sheet).toBeNull();

    const { body: match } = await he.ask('POST', `/discover/${she.id}/like`, {});
    expect(match).toMatchObject({ matched: true, opener: 'them' });
    expect((await he.ask('POST', `/discover/${she.id}/like`, {})).body).toEqual(match);

    const unseen = async (who: typeof he) => (await who.ask('GET', '/discover/mutuals/unseen')).body.mutuals;
    expect(await unseen(he)).toEqual([]);
    expect(await unseen(she)).toMatchObject([{ threadId: match.threadId, opener: 'me' }]);
    await she.ask('POST', `/discover/mutuals/${match.matchId}/seen`, {});
    expect(await unseen(she)).toEqual([]);
  });

  it('is answered by the town at once, later or never', async () => {
    const me = await member();
    const matched = async (id: string) => (await me.ask('POST', `/discover/${id}/like`, {})).body.matched;
    expect([await matched('arash'), await matched('kaveh'), await matched('omid')]).toEqual([
      true,
      false,
      false,
    ]);
    await client.control('/clock', { advanceMs: MINUTE });
    expect((await me.ask('GET', '/discover/mutuals/unseen')).body.mutuals).toMatchObject([
      { person: { id: 'kaveh' } },
    ]);
  });

  it('can follow a pass only for a while, and a second glance only where there was a first', async () => {
    const he = await member({ gender: 'man' });
    const me = await member();
    await he.ask('POST', `/discover/${me.id}/like`, {});
    const offered = async (id: string) =>
      (await me.ask('POST', `/discover/${id}/pass`, {})).body.secondGlance.offered;
    expect([await offered('kaveh'), await offered('omid'), await offered(he.id)]).toEqual([
      false,
      false,
      true,
    ]);
    expect((await me.ask('DELETE', '/discover/kaveh/pass')).status).toBe(200);
    expect((await me.ask('POST', '/discover/omid/second-glance', {})).body.code).toBe(
      'second_glance_unavailable',
    );

    await client.control('/clock', { advanceMs: 2 * MINUTE });
    expect((await me.ask('DELETE', '/discover/omid/pass')).body.code).toBe('undo_expired');
    expect((await me.ask('POST', `/discover/${he.id}/second-glance`, {})).body.matched).toBe(true);
  });
});

it('finds people by an interest in either language or by their words, never by name', async () => {
  const me = await member({ gender: 'man' }, ['niloufar']);
  await me.ask('POST', '/filters', { ...WIDE, see: ['woman'] });
  const found = async (q: string) => {
    const page: PeopleSearchPage = (await me.ask('GET', `/search/people?q=${encodeURIComponent(q)}`)).body;
    return page.people.at(0)?.match;
  };
  expect(await found('Hiking')).toMatchObject({ matched: ['sport_hiking'] });
  expect(await found('كوهنوردي')).toMatchObject({ matched: ['sport_hiking'] });
  expect(await found('کفش راحت')).toMatchObject({ kind: 'text', source: 'prompt' });
  expect(await found('نیلوفر')).toBeUndefined();
});
