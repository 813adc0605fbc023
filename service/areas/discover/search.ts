import { searchMatches, searchWords } from '@/core/search-fold';
import {
  PEOPLE_SEARCH_MAX,
  PEOPLE_SEARCH_MAX_LENGTH,
  PEOPLE_SEARCH_MAX_WORDS,
  PEOPLE_SEARCH_PAGE,
  PEOPLE_SEARCH_PER_MINUTE,
  type PeopleSearchMatch,
  type PeopleSearchOpen,
  type PeopleSearchPage,
  type PeopleSearchPerson,
} from '@/core/wire/discover';
import { interestKeysPerWord, type AnyInterest } from '@/i18n/interest-vocabulary';

import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { MINUTE, SECOND } from '../../kit/time';
import { perMember, signedIn, type Member } from '../members';
import { notAskedAbout } from '../play/glance';
import { focusFirst } from '../play/weekly-focus';
import { toldBy } from '../profile';
import { fitting, inReach, unanswered } from './candidates';
import { cardOf, shortPersonOf } from './card';
import { openPerson, renewal, leftToday } from './day-limit';
import { filtersOf } from './filters';
import { basisOf } from './place';
import { personFor } from './visibility';

const INTERESTS_SHOWN = 3;

const searchesOf = perMember('searches', () => ({ times: [] as number[] }));

function countSearch(service: Service, member: Member): void {
  const searches = searchesOf(member);
  const now = service.now();
  searches.times = searches.times.filter((at) => now - at < MINUTE && at <= now);
  if (searches.times.length >= PEOPLE_SEARCH_PER_MINUTE) {
    refuse(429, 'rate_limited', { retryAfterSec: Math.ceil((searches.times[0] + MINUTE - now) / SECOND) });
  }
  searches.times.push(now);
}

/** Why the person is found: every word names one of their interests, or stands in one of their texts. Never by name. */
function matchOf(person: Member, words: string[], wanted: AnyInterest[][]): PeopleSearchMatch | null {
  const { interests, interest_subs: subs, prompts, bio } = toldBy(person);
  const own = [...subs, ...interests];
  if (wanted.every((keys) => own.some((key) => keys.includes(key)))) {
    const byAll = own.filter((key) => wanted.every((keys) => keys.includes(key)));
    const hits = byAll.length ? byAll : own.filter((key) => wanted.flat().includes(key));
    const keys = [...new Set([...hits, ...own])].slice(0, INTERESTS_SHOWN);
    return { kind: 'interests', keys, matched: keys.filter((key) => hits.includes(key)) };
  }
  const prompt = prompts.find(({ answer }) => searchMatches(answer, words));
  if (prompt) return { kind: 'text', source: 'prompt', text: prompt.answer };
  return bio && searchMatches(bio, words) ? { kind: 'text', source: 'bio', text: bio } : null;
}

function find(service: Service, me: Member, words: string[]): PeopleSearchPerson[] {
  const filters = filtersOf(me);
  const wanted = interestKeysPerWord(words);
  const open = notAskedAbout(service, me, unanswered(service, me, fitting(service, me, filters)));
  return focusFirst(service, me, open)
    .flatMap((person) => {
      const match = inReach(service, me, person, filters.reach) && matchOf(person, words, wanted);
      if (!match) return [];
      const { age, verified, distanceBand, bandCity } = cardOf(service, me, person);
      return { ...shortPersonOf(service, person), age, verified, distanceBand, bandCity, match };
    })
    .slice(0, PEOPLE_SEARCH_MAX);
}

export const peopleSearch: Area = ({ api }, service) => {
  api.get<{ Querystring: { q?: string; cursor?: string } }>('/search/people', (request): PeopleSearchPage => {
    const me = signedIn(request);
    const query = String(request.query.q ?? '');
    const from = Number(request.query.cursor ?? 0);
    if (query.length > PEOPLE_SEARCH_MAX_LENGTH) refuse(400, 'invalid_request', { field: 'q' });
    if (!Number.isInteger(from) || from < 0) refuse(400, 'invalid_request', { field: 'cursor' });
    countSearch(service, me);

    const page = { people: [], next: null, basis: basisOf(service, me), resetsAt: renewal(service) };
    if (!leftToday(service, me)) return { ...page, end: 'daily_limit' };
    const words = searchWords(query).slice(0, PEOPLE_SEARCH_MAX_WORDS);
    const found = words.length ? find(service, me, words) : [];
    const to = from + PEOPLE_SEARCH_PAGE;
    return { ...page, people: found.slice(from, to), next: to < found.length ? String(to) : null, end: null };
  });

  api.post<{ Params: { id: string } }>('/search/people/:id/open', (request): PeopleSearchOpen => {
    const me = signedIn(request);
    return openPerson(service, me, personFor(service, me, request.params.id));
  });
};
