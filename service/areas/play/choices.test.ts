import { afterEach, describe, expect, it } from 'vitest';

import type { AppNotification } from '@/core/wire/notices';

import { DAY } from '../../kit/time';
import { client } from '../../test-service';

const clock = (move: { at?: string | null; advanceMs?: number }) => client.control('/clock', move);
afterEach(() => clock({ at: null }));

async function member(wish: object = {}) {
  const { memberId: id } = await client.control('/accounts', { gender: 'man', verified: true, ...wish });
  // Through /control, which signs in anew: the tests move the clock past any token.
  const ask = async (method: string, path: string, body?: object) =>
    (await client.control(`/as/${id}`, { method, path, body })).body;
  return {
    id,
    ask,
    deck: () => ask('GET', '/discover/deck'),
    told: async (kind: string) =>
      (await ask('GET', '/notifications')).filter((notice: AppNotification) => notice.kind === kind).length,
  };
}

describe('the birthday', () => {
  it.each([
    // The first of Farvardin is a day later than in the year of birth.
    ['fa', '1996-03-20', '2026-03-21', '2026-03-20'],
    ['en', '1996-03-20', '2026-03-20', '2026-03-21'],
    // The 30th of Esfand, in a year without it and in one that has it.
    ['fa', '1997-03-20', '2026-03-20', '2026-03-21'],
    ['fa', '1997-03-20', '2025-03-20', '2025-03-19'],
    ['en', '2000-02-29', '2026-02-28', '2026-03-01'],
    ['en', '2000-02-29', '2028-02-29', '2028-02-28'],
  ])('of a member in %s born on %s is %s, not %s', async (locale, birthDate, day, other) => {
    const me = await member({ locale, birthDate });
    const due = async (date: string) => {
      await clock({ at: `${date}T09:00:00Z` });
      return (await me.ask('GET', '/me/birthday')).greeting;
    };
    expect([await due(day), await due(other)]).toEqual([true, false]);
  });

  it('begins and ends at midnight in Tehran, has no limit of people, and is greeted once', async () => {
    const me = await member({ locale: 'en', birthDate: '1996-06-10' });
    await clock({ at: '2027-06-09T20:29:00Z' });
    await client.control('/deck', { memberId: me.id, limit: 0 });
    expect((await me.deck()).end).toBe('daily_limit');

    await clock({ at: '2027-06-09T20:30:00Z' });
    const [{ id }] = (await me.deck()).cards;
    await me.ask('POST', `/discover/${id}/pass`, {});
    expect((await me.deck()).cards).not.toEqual([]);
    expect([await me.told('birthday'), (await me.ask('GET', '/me/birthday')).greeting]).toEqual([1, true]);
    await me.ask('POST', '/me/birthday/seen', {});
    expect([await me.told('birthday'), (await me.ask('GET', '/me/birthday')).greeting]).toEqual([1, false]);

    await clock({ at: '2027-06-10T20:30:00Z' });
    expect((await me.deck()).end).toBe('daily_limit');
  });
});

it('puts those in focus first for a week, and then asks for another choice', async () => {
  const me = await member();
  const { cards: usual } = await me.deck();
  const { job } = usual.find((card: any) => card.job && card.job.key !== usual[0].job?.key);
  const nearest = usual.find((card: any) => card.job?.key === job.key);
  await me.ask('PUT', '/focus', { job: job.key, birthMonth: null });
  const { cards } = await me.deck();
  expect(cards[0]).toMatchObject({ id: nearest.id, focus: true });
  expect(cards.findIndex((card: any) => !card.focus)).toBe(cards.filter((card: any) => card.focus).length);
  expect((await me.ask('GET', '/search/people?q=travel')).people[0].id).toBe(nearest.id);

  await me.ask('PUT', '/focus', { notesOn: false });
  expect(await me.ask('GET', '/notes/quota')).toEqual({ notesOn: false });
  expect((await me.ask('GET', '/focus')).current).toEqual({ job: job.key, birthMonthIn: null });

  expect(await me.told('focus_reset')).toBe(0);
  await clock({ advanceMs: 7 * DAY });
  expect([await me.told('focus_reset'), await me.told('focus_reset')]).toEqual([1, 1]);
  expect(await me.ask('GET', '/focus')).toEqual({ current: null, notesOn: false });
  expect((await me.deck()).cards[0].id).toBe(usual[0].id);
});

it('tells whoever nobody had answered like of the first who does', async () => {
  const answers = {
    tea_coffee: 'coffee',
    mountains_sea: 'sea',
    books_films: 'films',
    early_late: 'early',
    city_nature: 'nature',
  };
  const [he, she] = [await member(), await member({ gender: 'woman' })];
  expect((await he.ask('PUT', '/play/tot', { answers })).matches).toEqual([]);
  expect(await he.told('game_tot_matches')).toBe(0);
  const { matches } = await she.ask('PUT', '/play/tot', { answers });
  expect(matches).toMatchObject([{ id: he.id }]);
  expect(await he.told('game_tot_matches')).toBe(1);
  expect((await he.ask('GET', '/play/tot/matches')).people).toMatchObject([{ id: she.id }]);
});
