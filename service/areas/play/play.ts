import { TOT_PAIRS } from '../../../src/core/wire/play';
import type {
  GameFace,
  PlayHub,
  SaidState,
  TotAnswers,
  TotMatches,
  TotSaveResult,
  TotSomeone,
  TotSomeoneResult,
  TotState,
} from '@/core/wire/play';

import { fieldsOf, flag, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { personOf } from '../../people/people';
import { fitting, inReach, unanswered } from '../discover/candidates';
import { cardOf, shortPersonOf } from '../discover/card';
import { filtersOf } from '../discover/filters';
import { personFor } from '../discover/visibility';
import { membersOf, perMember, signedIn, type Member } from '../members';
import { totAnswersOf, totShared } from './marks';

const QUOTES_A_DAY = 3;

const playOf = perMember('play', () => ({
  /** The two guessing games have a round only when /control says so. */
  glance: false,
  said: false,
  /** Those whose this-or-that card the member has answered. */
  asked: [] as string[],
}));

function faceOf(service: Service, viewer: Member, person: Member): GameFace {
  const { age, job, birthMonthIn, goal, both } = cardOf(service, viewer, person);
  return {
    ...shortPersonOf(service, person),
    age,
    job,
    birthMonthIn,
    goal,
    both: { sub: both.subs[0] ?? null, cityFa: both.city?.nameFa ?? null, cityEn: both.city?.nameEn ?? null },
  };
}

/** Those who could come up in the member's deck, nearest first. */
function playmatesOf(service: Service, me: Member): Member[] {
  const filters = filtersOf(me);
  const people = unanswered(service, me, fitting(service, me, filters));
  return people.filter((person) => inReach(service, me, person, filters.reach));
}

function saidOf(service: Service, me: Member): SaidState {
  const candidates = playOf(me).said ? playmatesOf(service, me).filter(personOf).slice(0, 3) : [];
  const quote = candidates.flatMap((person) => personOf(person)?.quotes ?? [])[0];
  if (!quote) return { kind: 'none' };
  const faces = candidates.map((person) => faceOf(service, me, person));
  return { kind: 'round', id: `said_${me.id}`, quote, left: QUOTES_A_DAY, candidates: faces };
}

const optionOf = (pair: string, choice: unknown) =>
  TOT_PAIRS.find(({ key }) => key === pair)?.options.find((option) => option === choice);

const isAnswers = (value: unknown): value is TotAnswers =>
  value instanceof Object && Object.entries(value).every(([pair, choice]) => optionOf(pair, choice));

const answeredAlike = (service: Service, me: Member): GameFace[] =>
  playmatesOf(service, me)
    .filter((person) => totShared(me, person).length === TOT_PAIRS.length)
    .map((person) => faceOf(service, me, person));

/** Someone from the far end of the deck, on a question that the member has not answered if there is one. */
function someoneFor(service: Service, me: Member): TotSomeone['card'] {
  const mine = totAnswersOf(me);
  const people = playmatesOf(service, me).filter(({ id }) => !playOf(me).asked.includes(id));
  const offers = TOT_PAIRS.flatMap(({ key: pair }) => {
    const person = people.findLast((other) => totAnswersOf(other)[pair]);
    return person ? [{ pair, person }] : [];
  });
  const offer = offers.find(({ pair }) => !mine[pair]) ?? offers.at(playOf(me).asked.length % offers.length);
  return offer ? { pair: offer.pair, person: faceOf(service, me, offer.person) } : null;
}

export const play: Area = ({ api, control }, service) => {
  api.get('/play/hub', (request): PlayHub => {
    const me = signedIn(request);
    const said = saidOf(service, me).kind === 'round';
    return {
      glance: { ready: playOf(me).glance },
      said: { ready: said, left: said ? QUOTES_A_DAY : 0 },
      tot: { answered: Object.keys(totAnswersOf(me)).length, total: TOT_PAIRS.length },
    };
  });

  api.get('/play/said', (request): SaidState => saidOf(service, signedIn(request)));

  api.get('/play/tot', (request): TotState => ({ answers: totAnswersOf(signedIn(request)) }));

  api.put('/play/tot', (request): TotSaveResult => {
    const me = signedIn(request);
    const { answers } = fieldsOf<TotState>(request, { answers: isAnswers });
    return { answers: Object.assign(totAnswersOf(me), answers), matches: answeredAlike(service, me) };
  });

  api.get('/play/tot/matches', (request): TotMatches => ({
    people: answeredAlike(service, signedIn(request)),
  }));

  api.get('/play/tot/someone', (request): TotSomeone => ({ card: someoneFor(service, signedIn(request)) }));

  api.post('/play/tot/someone', (request): TotSomeoneResult => {
    const me = signedIn(request);
    const { personId, pair, choice } = fieldsOf<Record<'personId' | 'pair' | 'choice', string>>(request, {
      personId: text,
      pair: text,
      choice: text,
    });
    const mine = optionOf(pair, choice) ?? refuse(400, 'invalid_request', { field: 'choice' });
    const person = personFor(service, me, personId);
    const theirs = optionOf(pair, totAnswersOf(person)[pair]) ?? refuse(409, 'round_closed');
    totAnswersOf(me)[pair] = mine;
    playOf(me).asked.push(person.id);
    return { same: mine === theirs, theirs };
  });

  control.post('/play', (request) => {
    const { memberId, ...rounds } = fieldsOf<{ memberId: string; glance?: boolean; said?: boolean }>(
      request,
      {
        memberId: text,
        glance: optional(flag),
        said: optional(flag),
      },
    );
    return Object.assign(playOf(membersOf(service)[memberId] ?? refuse(404, 'member_not_found')), rounds);
  });
};
