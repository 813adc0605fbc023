import type { FastifyRequest } from 'fastify';

import {
  REACTIONS,
  type InterestElement,
  type InterestedSheet,
  type LikeResult,
  type MutualMoment,
  type PassResult,
  type UndoPassResult,
} from '@/core/wire/interest';
import { NOTE_MAX } from '@/core/wire/play';

import { fieldsOf, oneOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { MINUTE } from '../../kit/time';
import { flagsOf } from '../chat/words';
import { membersOf, perMember, signedIn, type Member } from '../members';
import { resolveRow } from '../notices';
import { cardOf, shortPersonOf } from './card';
import { meet } from './day-limit';
import { isNamed, momentOf, outcomeOf, showInterest, type Interest } from './interest';
import { admirersOf, likes, matchesOf, responsesOf } from './responses';
import { answerInTime, answerLate, anticipate } from './town';
import { canSee, personFor } from './visibility';

/** Longer than the app offers it, for a slow line. */
const UNDO_WINDOW = MINUTE;
const SECOND_GLANCE_WINDOW = 10 * MINUTE;

type ById = { Params: { id: string } };

/** Whose interest the sheet on opening the app has told of. */
const announcedTo = perMember<string[]>('announced', () => []);

function interestOf(request: FastifyRequest, service: Service, me: Member, person: Member): Interest {
  const { photos, prompts, voiceIntro } = cardOf(service, me, person);
  const refs = {
    photo: photos.map(({ id }) => id),
    prompt: prompts.map(({ key }) => key),
    voice: voiceIntro ? ['intro'] : [],
  };
  const body = fieldsOf(request, {
    element: optional((value): value is object => typeof value === 'object' && value !== null),
    note: optional(text),
  });
  const element =
    body.element &&
    fieldsOf<InterestElement>(
      { body: body.element },
      {
        kind: oneOf(['photo', 'prompt', 'voice']),
        ref: text,
        reaction: optional(oneOf(REACTIONS)),
      },
    );
  const note = body.note?.trim() || undefined;
  if (note && (note.length > NOTE_MAX || flagsOf(note).length))
    refuse(422, 'note_not_sent', { field: 'note' });
  // The person may have removed it since the card was sent; the interest still stands.
  return { element: element && refs[element.kind].includes(element.ref) ? element : undefined, note };
}

/** Interest, passes and what follows from them. */
export const answers: Area = ({ api }, service) => {
  function pairOf(request: FastifyRequest<ById>): [me: Member, person: Member] {
    const me = signedIn(request);
    return [me, personFor(service, me, request.params.id)];
  }

  function passedWithin(window: number, me: Member, person: Member): boolean {
    const response = responsesOf(me)[person.id];
    return response?.kind === 'pass' && service.now() - response.at <= window;
  }

  const untold = (me: Member) =>
    admirersOf(service, me).filter(
      ({ person }) => person.verified && !announcedTo(me).includes(person.id) && canSee(service, me, person),
    );

  api.post<ById>('/discover/:id/like', (request): LikeResult => {
    const [me, person] = pairOf(request);
    const interest = interestOf(request, service, me, person);
    anticipate(service, me, person);
    answerInTime(service, me);
    return showInterest(service, me, person, interest);
  });

  api.post<ById>('/discover/:id/pass', (request): PassResult => {
    const [me, person] = pairOf(request);
    // A match is ended in its conversation, not by a pass.
    if (likes(me, person) && likes(person, me)) return { secondGlance: { offered: false } };
    responsesOf(me)[person.id] = { kind: 'pass', at: service.now(), element: null, note: null };
    meet(service, me, person);
    resolveRow(service, me, `interest:${person.id}`);
    return { secondGlance: { offered: likes(person, me) } };
  });

  api.delete<ById>('/discover/:id/pass', (request): UndoPassResult => {
    const [me, person] = pairOf(request);
    if (responsesOf(me)[person.id] && !passedWithin(UNDO_WINDOW, me, person)) refuse(409, 'undo_expired');
    delete responsesOf(me)[person.id];
    return { ok: true };
  });

  api.post<ById>('/discover/:id/second-glance', (request): LikeResult => {
    const me = signedIn(request);
    const person = membersOf(service)[request.params.id];
    if (!person || !canSee(service, me, person) || !likes(person, me))
      refuse(409, 'second_glance_unavailable');
    if (likes(me, person)) return outcomeOf(service, me, person);
    if (!passedWithin(SECOND_GLANCE_WINDOW, me, person)) refuse(409, 'second_glance_unavailable');
    return showInterest(service, me, person);
  });

  api.get('/discover/mutuals/unseen', (request): { mutuals: MutualMoment[] } => {
    const me = signedIn(request);
    answerLate(service, me);
    const mutuals = Object.values(matchesOf(service)).flatMap((match) => {
      if (!match.members.includes(me.id) || match.seenBy.includes(me.id)) return [];
      const person = membersOf(service)[match.members[0] === me.id ? match.members[1] : match.members[0]];
      return person && canSee(service, me, person) ? [momentOf(service, match, me, person)] : [];
    });
    return { mutuals };
  });

  api.post<ById>('/discover/mutuals/:id/seen', (request, reply) => {
    const me = signedIn(request);
    const match = matchesOf(service)[request.params.id];
    if (!match?.members.includes(me.id)) refuse(404, 'not_found');
    if (!match.seenBy.includes(me.id)) match.seenBy.push(me.id);
    return reply.code(204).send();
  });

  api.get('/discover/interested', (request): { sheet: InterestedSheet | null } => {
    const waiting = untold(signedIn(request));
    const named = waiting.find(({ like }) => isNamed(like));
    if (!named) return { sheet: waiting.length ? { kind: 'anonymous' } : null };
    const { person, like } = named;
    const element = like.element && { ...like.element, reaction: like.element.reaction ?? null };
    return {
      sheet: {
        kind: 'named',
        ...shortPersonOf(service, person),
        gender: person.gender,
        element,
        note: like.note,
      },
    };
  });

  api.post('/discover/interested/seen', (request, reply) => {
    const me = signedIn(request);
    announcedTo(me).push(...untold(me).map(({ person }) => person.id));
    return reply.code(204).send();
  });
};
