import type { SaidGuessResult, SaidState } from '@/core/wire/play';

import { fieldsOf, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { tehranDate } from '../../kit/time';
import { personOf } from '../../people/people';
import { likes } from '../discover/responses';
import { canSee } from '../discover/visibility';
import { membersOf, signedIn, type Member } from '../members';
import { toldBy } from '../profile';
import { facesOf, laterPlaymates } from './faces';
import { newRound, playsOf, quotesAsked, roundIn, shuffled, type Quote } from './rounds';

const FACES = 3;
const QUOTES_A_DAY = 3;

const linesOf = (person: Member): string[] =>
  personOf(person)?.quotes ?? toldBy(person).prompts.map(({ answer }) => answer);

const isPersian = (line: string): boolean => /[\u0600-\u06ff]/.test(line);

/** Beside the author stand people of the same gender, who write in the same language where there are any. */
function makeRound(service: Service, me: Member): Quote | null {
  const people = laterPlaymates(service, me, FACES);
  const asked = quotesAsked(me).map(({ quote }) => quote);
  for (const author of shuffled(people)) {
    const [quote] = shuffled(linesOf(author).filter((line) => !asked.includes(line)));
    if (!quote) continue;
    const others = people.filter(
      (person) => person !== author && person.gender === author.gender && !linesOf(person).includes(quote),
    );
    const writesAlike = (person: Member) =>
      linesOf(person).some((line) => isPersian(line) === isPersian(quote));
    const ranked = shuffled(others).sort((a, b) => Number(writesAlike(b)) - Number(writesAlike(a)));
    if (ranked.length < FACES - 1) continue;
    const round = { ...newRound(author, ranked.slice(0, FACES - 1)), quote };
    quotesAsked(me).push(round);
    return round;
  }
  return null;
}

/** A pass on one of them, in the deck meanwhile, ends nothing. */
const stands = (service: Service, me: Member, { faces }: Quote): boolean =>
  faces.every((id) => {
    const person = membersOf(service)[id];
    return person && canSee(service, me, person) && !likes(me, person);
  });

/** How many of today's quotes are left, the one on offer among them. */
export function quotesLeft(service: Service, me: Member): number {
  const today = tehranDate(service.now());
  return QUOTES_A_DAY - quotesAsked(me).filter(({ endedOn }) => endedOn === today).length;
}

export function saidRound(service: Service, me: Member): Quote | null {
  if (!playsOf(me).said || quotesLeft(service, me) <= 0) return null;
  const last = quotesAsked(me).at(-1);
  if (last && !last.end) {
    if (stands(service, me, last)) return last;
    last.end = 'closed';
  }
  return makeRound(service, me);
}

/** Three lines a day, each by one of three people. */
export const saidGame: Area = ({ api }, service) => {
  type OfRound = { Params: { id: string } };

  const finish = (round: Quote, end: 'guessed' | 'skipped') =>
    Object.assign(round, { end, endedOn: tehranDate(service.now()) });

  api.get('/play/said', (request): SaidState => {
    const me = signedIn(request);
    const left = quotesLeft(service, me);
    if (left <= 0) return { kind: 'done' };
    const round = saidRound(service, me);
    if (!round) return { kind: 'none' };
    const { id, quote } = round;
    return { kind: 'round', id, quote, left, candidates: facesOf(service, me, round) };
  });

  api.post<OfRound>('/play/said/:id/guess', (request): SaidGuessResult => {
    const me = signedIn(request);
    const round = roundIn(quotesAsked(me), request.params.id);
    const { candidateId } = fieldsOf(request, { candidateId: text });
    if (!round.faces.includes(candidateId)) refuse(400, 'invalid_request', { field: 'candidateId' });
    if (!round.end) {
      if (!stands(service, me, round)) {
        round.end = 'closed';
        refuse(409, 'round_closed');
      }
      round.guess = candidateId;
      finish(round, 'guessed');
    }
    // A phone that missed the answer asks again; only the first guess can be right.
    if (!round.guess) refuse(409, 'round_closed');
    const correct = round.guess === round.answer && candidateId === round.answer;
    return { correct, authorId: round.answer };
  });

  api.post<OfRound>('/play/said/:id/skip', (request, reply) => {
    const round = roundIn(quotesAsked(signedIn(request)), request.params.id);
    if (!round.end) finish(round, 'skipped');
    return reply.code(204).send();
  });
};
