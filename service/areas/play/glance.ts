import type { GlanceGuessResult, GlanceSkipResult, GlanceState } from '@/core/wire/play';

import { fieldsOf, flag, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { MINUTE, tehranDate } from '../../kit/time';
import { personOf } from '../../people/people';
import { mayWrite, repeated } from '../chat/asked';
import { addMessage, conversationBetween } from '../chat/conversations';
import { upsets } from '../chat/words';
import { cityOf } from '../discover/card';
import { showInterest } from '../discover/interest';
import { admirersOf, likes } from '../discover/responses';
import { canSee } from '../discover/visibility';
import { membersOf, signedIn, type Member } from '../members';
import { ownPhotos, portraitOf } from '../photos';
import { toldBy } from '../profile';
import { ownVoice } from '../setup/voice';
import { faceOf, facesOf, laterPlaymates, playmatesOf } from './faces';
import { glancesAsked, isSecret, newRound, playsOf, roundIn, shuffled, type Round } from './rounds';

const FACES = 4;
const LINE_MAX = 120;

const secretAdmirers = (service: Service, me: Member): Member[] =>
  admirersOf(service, me)
    .filter(({ person, like }) => isSecret(service, me, person, like) && canSee(service, me, person))
    .map(({ person }) => person);

/** Nobody is asked about twice: whoever stays while the others change would be the one. */
function makeRound(service: Service, me: Member): Round | null {
  const deck = playmatesOf(service, me);
  // The deck does without them meanwhile, and has to keep as many.
  if (deck.length < 2 * FACES) return null;
  const asked = glancesAsked(me).map(({ answer }) => answer);
  const pools = [laterPlaymates(service, me, FACES), deck];
  for (const admirer of secretAdmirers(service, me)) {
    // The others are no nearer and no farther than the one.
    const pool = pools.find((people) => people.includes(admirer));
    if (!pool || asked.includes(admirer.id)) continue;
    const alike = pool.filter(
      (person) =>
        personOf(person) &&
        !likes(person, me) &&
        person.gender === admirer.gender &&
        cityOf(person)?.nameEn === cityOf(admirer)?.nameEn &&
        !portraitOf(service, person) === !portraitOf(service, admirer),
    );
    if (alike.length < FACES - 1) continue;
    const round = newRound(admirer, shuffled(alike).slice(0, FACES - 1));
    glancesAsked(me).push(round);
    return round;
  }
  return null;
}

/** The round that waits for the member. */
export function glanceRound(service: Service, me: Member): Round | null {
  if (!playsOf(me).glance) return null;
  const last = glancesAsked(me).at(-1);
  if (last && !last.end) {
    if (isOpen(service, me, last)) return last;
    last.end = 'closed';
  }
  return makeRound(service, me);
}

/** Whoever is to be guessed would be given away by what comes of a like. */
export function notAskedAbout(service: Service, me: Member, people: Member[]): Member[] {
  const faces = glanceRound(service, me)?.faces ?? [];
  return people.filter(({ id }) => !faces.includes(id));
}

/** All four would be in the member's deck still. */
function isOpen(service: Service, me: Member, { faces, answer }: Round): boolean {
  const deck = playmatesOf(service, me).map(({ id }) => id);
  return (
    faces.every((id) => deck.includes(id)) && secretAdmirers(service, me).some(({ id }) => id === answer)
  );
}

function tipsFor(service: Service, me: Member): { key: string; done: boolean }[] {
  const { prompts, interest_subs: interests, job } = toldBy(me);
  const kept = <T extends { status: string }>(thing: T) => thing.status !== 'rejected';
  const voice = ownVoice(service, me);
  const done = {
    photos: ownPhotos(service, me).filter(kept).length >= 4,
    voice: !!voice && kept(voice),
    prompts: prompts.length >= 3,
    verified: me.verified,
    city: cityOf(me) !== null,
    interests: interests.length >= 5,
    job_month: !!job && !!me.birthDate,
  };
  return Object.entries(done).map(([key, isDone]) => ({ key, done: isDone }));
}

/** Someone of the town who could come up in the member's deck likes them, without a word. */
function glanceAt(service: Service, member: Member): void {
  const strangers = laterPlaymates(service, member, FACES).filter(
    (person) => personOf(person) && !likes(person, member) && canSee(service, person, member),
  );
  const [admirer] = shuffled(strangers);
  if (admirer) showInterest(service, admirer, member);
}

export function keepGuessing(service: Service, member: Member): void {
  if (!glanceRound(service, member)) glanceAt(service, member);
}

const FIRST_GLANCES = [1.5 * MINUTE, 2.5 * MINUTE];
const NEXT_GLANCE = 3 * MINUTE;

export function glanceAtNewcomer(service: Service, member: Member): void {
  for (const after of FIRST_GLANCES) {
    service.later(after, () => membersOf(service)[member.id] && glanceAt(service, member));
  }
}

/** Who guesses once Who glanced? */
export const glanceGame: Area = ({ api }, service) => {
  type OfRound = { Params: { id: string } };

  function finish(me: Member, round: Round, end: 'guessed' | 'skipped'): void {
    Object.assign(round, { end, endedOn: tehranDate(service.now()) });
    service.later(NEXT_GLANCE, () => membersOf(service)[me.id] && keepGuessing(service, me));
  }

  const another = (me: Member): boolean => glanceRound(service, me) !== null;

  api.get('/play/glance', (request): GlanceState => {
    const me = signedIn(request);
    const round = glanceRound(service, me);
    if (round) return { kind: 'round', id: round.id, candidates: facesOf(service, me, round) };
    return {
      kind: 'none',
      reason: secretAdmirers(service, me).length ? 'too_few_people' : 'no_glances',
      tips: tipsFor(service, me),
    };
  });

  api.post<OfRound>('/play/glance/:id/guess', (request): GlanceGuessResult => {
    const me = signedIn(request);
    const round = roundIn(glancesAsked(me), request.params.id);
    const { candidateId } = fieldsOf(request, { candidateId: text });
    if (!round.faces.includes(candidateId)) refuse(400, 'invalid_request', { field: 'candidateId' });
    const right = membersOf(service)[round.answer];

    if (!round.end) {
      if (!isOpen(service, me, round)) {
        round.end = 'closed';
        refuse(409, 'round_closed');
      }
      round.guess = candidateId;
      finish(me, round, 'guessed');
      if (candidateId === round.answer) showInterest(service, me, right);
    }
    // A phone that missed the answer asks again, and hears the same.
    if (round.guess === round.answer) {
      const conversation = right && conversationBetween(service, me.id, right.id);
      if (!conversation || !canSee(service, me, right)) refuse(409, 'round_closed');
      return {
        correct: true,
        person: faceOf(service, me, right),
        threadId: conversation.id,
        next: another(me),
      };
    }
    if (round.guess !== candidateId) refuse(409, 'round_closed');
    return { correct: false, next: another(me) };
  });

  api.post<OfRound>('/play/glance/:id/skip', (request): GlanceSkipResult => {
    const me = signedIn(request);
    const round = roundIn(glancesAsked(me), request.params.id);
    if (!round.end) finish(me, round, 'skipped');
    return { next: another(me) };
  });

  api.post<OfRound>('/play/glance/:id/opening-line', (request, reply) => {
    const me = signedIn(request);
    const round = roundIn(glancesAsked(me), request.params.id);
    const conversation = round.guess === round.answer && conversationBetween(service, me.id, round.answer);
    if (!conversation) refuse(409, 'round_closed');
    const { body, clientId, confirmTone } = fieldsOf(request, {
      body: text,
      clientId: text,
      confirmTone: optional(flag),
    });

    if (!repeated(service, conversation, me, clientId)) {
      mayWrite(conversation, me);
      if (!body.trim()) refuse(400, 'invalid_request', { field: 'body' });
      if (body.length > LINE_MAX) refuse(422, 'message_too_long', { field: 'body' });
      if (upsets(body) && !confirmTone) refuse(422, 'tone_check');
      addMessage(service, conversation, me, { body: body.trim(), clientId }, request.sessionId);
    }
    return reply.code(204).send();
  });
};
