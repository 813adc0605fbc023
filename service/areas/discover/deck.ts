import { REACHES, type Deck, type Filters, type FiltersEstimate } from '@/core/wire/discover';

import { fieldsOf, integer, listOf, optional, orNull, text } from '../../kit/fields';
import type { Area, Service } from '../../kit/service';
import { memberNamed, signedIn, type Member } from '../members';
import { notAskedAbout } from '../play/glance';
import { focusFirst } from '../play/weekly-focus';
import { castOf, fitting, inReach, unanswered } from './candidates';
import { cardOf } from './card';
import { hasMet, renewal, leftToday, peopleToday } from './day-limit';
import { changeOf, filtersOf, resetFilters, saveFilters } from './filters';
import { basisOf } from './place';

const PAGE = 10;

/** Why nobody comes, and the next wider reach that would bring someone. */
function endOf(service: Service, me: Member, fit: Member[], open: Member[]): Pick<Deck, 'end' | 'expansion'> {
  // The app then offers to reset them, which has to bring somebody.
  if (!fit.length && fitting(service, me, resetFilters(me)).length)
    return { end: 'filters', expansion: null };
  const to = REACHES.find((reach) => open.some((person) => inReach(service, me, person, reach)));
  return { end: 'exhausted', expansion: to && to !== 'lt2' ? { to } : null };
}

function deckOf(service: Service, me: Member, heldIds: string[]): Deck {
  const filters = filtersOf(me);
  const fit = fitting(service, me, filters);
  const open = notAskedAbout(service, me, unanswered(service, me, fit));
  const held = open.filter(({ id }) => heldIds.includes(id));
  const others = open.filter((person) => !held.includes(person));
  const inRange = others.filter((person) => inReach(service, me, person, filters.reach));
  const coming = focusFirst(service, me, inRange);

  // The cards still held count against the day's limit already.
  const costs = (person: Member) => !hasMet(service, me, person);
  let left = leftToday(service, me) - held.filter(costs).length;
  const page = coming.filter((person) => !costs(person) || left-- > 0).slice(0, PAGE);

  const deck = { resetsAt: renewal(service), basis: basisOf(service, me), end: null, expansion: null };
  if (page.length) return { ...deck, cards: page.map((person) => cardOf(service, me, person)) };
  if (coming.length) return { ...deck, cards: [], end: 'daily_limit' };
  return { ...deck, cards: [], ...endOf(service, me, fit, others) };
}

export const deck: Area = ({ api, control }, service) => {
  api.get<{ Querystring: { held?: string } }>('/discover/deck', (request): Deck =>
    deckOf(service, signedIn(request), String(request.query.held ?? '').split(',')),
  );

  api.get('/filters', (request): Filters => filtersOf(signedIn(request)));

  api.post('/filters', (request): Filters => {
    const me = signedIn(request);
    return saveFilters(me, changeOf(request, me));
  });

  api.post('/filters/estimate', (request): FiltersEstimate => {
    const me = signedIn(request);
    return { any: fitting(service, me, { ...filtersOf(me), ...changeOf(request, me) }).length > 0 };
  });

  /** `only`: the people this member comes across, in order (null for everybody); `limit`: how many a day. */
  control.post('/deck', (request) => {
    const { memberId, only, limit } = fieldsOf(request, {
      memberId: text,
      only: optional(orNull(listOf(text))),
      limit: optional(integer),
    });
    const member = memberNamed(service, memberId);
    if (only !== undefined) castOf(member).only = only;
    if (limit !== undefined) peopleToday(service, member).limit = limit;
    return { ...castOf(member), left: leftToday(service, member) };
  });
};
