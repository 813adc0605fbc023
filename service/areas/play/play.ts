import {
  TOT_PAIRS,
  type PlayHub,
  type TotAnswers,
  type TotMatches,
  type TotSaveResult,
  type TotSomeone,
  type TotSomeoneResult,
  type TotState,
} from '@/core/wire/play';

import { fieldsOf, flag, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { personFor } from '../discover/visibility';
import { memberNamed, perMember, signedIn, type Member } from '../members';
import { afterAnswers, alikeFaces, othersToMeet } from './alike';
import { faceOf } from './faces';
import { keepGuessing, glanceRound } from './glance';
import { totAnswersOf } from './marks';
import { playsOf } from './rounds';
import { quotesLeft, saidRound } from './said';

/** Those whose this-or-that card the member has answered. */
const answeredOf = perMember<string[]>('totAsked', () => []);

const optionOf = (pair: string, choice: unknown) =>
  TOT_PAIRS.find(({ key }) => key === pair)?.options.find((option) => option === choice);

const isAnswers = (value: unknown): value is TotAnswers =>
  value instanceof Object && Object.entries(value).every(([pair, choice]) => optionOf(pair, choice));

/** Someone from the far end of the deck, on a question that the member has not answered if there is one. */
function someoneFor(service: Service, me: Member): TotSomeone['card'] {
  const mine = totAnswersOf(me);
  const people = othersToMeet(service, me).filter(({ id }) => !answeredOf(me).includes(id));
  const offers = TOT_PAIRS.flatMap(({ key: pair }) => {
    const person = people.findLast((other) => totAnswersOf(other)[pair]);
    return person ? [{ pair, person }] : [];
  });
  const offer = offers.find(({ pair }) => !mine[pair]) ?? offers.at(answeredOf(me).length % offers.length);
  return offer ? { pair: offer.pair, person: faceOf(service, me, offer.person) } : null;
}

export const play: Area = ({ api, control }, service) => {
  api.get('/play/hub', (request): PlayHub => {
    const me = signedIn(request);
    const said = saidRound(service, me);
    return {
      glance: { ready: glanceRound(service, me) !== null },
      said: { ready: said !== null, left: said ? quotesLeft(service, me) : 0 },
      tot: { answered: Object.keys(totAnswersOf(me)).length, total: TOT_PAIRS.length },
    };
  });

  api.get('/play/tot', (request): TotState => ({ answers: totAnswersOf(signedIn(request)) }));

  api.put('/play/tot', (request): TotSaveResult => {
    const me = signedIn(request);
    const { answers } = fieldsOf<TotState>(request, { answers: isAnswers });
    Object.assign(totAnswersOf(me), answers);
    const matches = alikeFaces(service, me);
    afterAnswers(service, me);
    return { answers: totAnswersOf(me), matches };
  });

  api.get('/play/tot/matches', (request): TotMatches => ({
    people: alikeFaces(service, signedIn(request)),
  }));

  api.get('/play/tot/someone', (request): TotSomeone => ({ card: someoneFor(service, signedIn(request)) }));

  api.post('/play/tot/someone', (request): TotSomeoneResult => {
    const me = signedIn(request);
    const { personId, pair, choice } = fieldsOf(request, {
      personId: text,
      pair: text,
      choice: text,
    });
    const mine = optionOf(pair, choice) ?? refuse(400, 'invalid_request', { field: 'choice' });
    const person = personFor(service, me, personId);
    const theirs = optionOf(pair, totAnswersOf(person)[pair]) ?? refuse(409, 'round_closed');
    totAnswersOf(me)[pair] = mine;
    answeredOf(me).push(person.id);
    afterAnswers(service, me);
    return { same: mine === theirs, theirs };
  });

  /** Lets the member have the two guessing games; `glance` also sees to it that someone glances. */
  control.post('/play', (request) => {
    const { memberId, ...plays } = fieldsOf(request, {
      memberId: text,
      glance: optional(flag),
      said: optional(flag),
    });
    const member = memberNamed(service, memberId);
    Object.assign(playsOf(member), plays);
    if (plays.glance) keepGuessing(service, member);
    return playsOf(member);
  });

  /** The answers of the rounds that wait for the member. */
  control.get<{ Params: { memberId: string } }>('/play/:memberId', ({ params }) => {
    const member = memberNamed(service, params.memberId);
    return {
      glance: glanceRound(service, member)?.answer ?? null,
      said: saidRound(service, member)?.answer ?? null,
    };
  });
};
