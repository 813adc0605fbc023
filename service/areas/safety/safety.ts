import type { FastifyRequest } from 'fastify';

import type { BlockedPerson, EmergencyNumbers, Relation } from '@/core/wire/safety';

import { fieldsOf, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { tehranDate } from '../../kit/time';
import { conversationBetween } from '../chat/conversations';
import { membersOf, perMember, signedIn } from '../members';
import { blockedInPerson, blocksOf } from './blocks';
import { blockNumber, blockPerson } from './parting';

/** Few, since a person who vanishes gives their number away. */
const NUMBERS_A_DAY = 10;

const numbersOf = perMember('numbersBlocked', () => ({ day: '', count: 0 }));

const EMERGENCY: EmergencyNumbers = {
  country: 'IR',
  numbers: [
    { key: 'police', number: '110' },
    { key: 'ambulance', number: '115' },
    { key: 'social', number: '123' },
  ],
};

type WithId = FastifyRequest<{ Params: { id: string } }>;

export const safety: Area = ({ api }, service) => {
  /** Also someone who is hidden or has blocked the member: they can still be reported and blocked. */
  function asked(request: WithId) {
    const me = signedIn(request);
    const person = membersOf(service)[request.params.id];
    if (!person || person === me) refuse(404, 'profile_not_found');
    return { me, person };
  }

  api.get('/safety/emergency', () => EMERGENCY);

  api.get('/users/:id/relation', (request: WithId): Relation => {
    // Somebody who has deleted their account can still be reported by those they wrote to.
    const { id } = request.params;
    if (!membersOf(service)[id] && conversationBetween(service, signedIn(request).id, id))
      return { blocked: false };
    const { me, person } = asked(request);
    return { blocked: blockedInPerson(me, person), firstName: person.firstName };
  });

  api.post('/discover/:id/block', (request: WithId, reply) => {
    const { me, person } = asked(request);
    blockPerson(service, me, person);
    return reply.code(204).send();
  });

  // The answer is the same whether or not the number is a member's.
  api.post('/safety/block-by-phone', (request, reply) => {
    const me = signedIn(request);
    const phone = fieldsOf(request, { phone: text }).phone.match(/^\+98(9\d{9})$/)?.[1];
    if (!phone || `0${phone}` === me.phone) refuse(422, 'invalid_phone', { field: 'phone' });

    const numbers = numbersOf(me);
    const day = tehranDate(service.now());
    const count = numbers.day === day ? numbers.count : 0;
    if (count >= NUMBERS_A_DAY) refuse(429, 'phone_block_limit');
    Object.assign(numbers, { day, count: count + 1 });

    blockNumber(service, me, `0${phone}`);
    return reply.code(204).send();
  });

  api.get('/settings/blocked', (request): BlockedPerson[] =>
    blocksOf(signedIn(request)).flatMap(({ id, at, fingerprint }) => {
      const person = membersOf(service)[id];
      if (!person && !fingerprint) return [];
      return [{ id, firstName: person?.firstName ?? null, byNumber: !person, blockedAt: at }];
    }),
  );

  api.delete('/settings/blocked/:id', (request: WithId, reply) => {
    const blocks = blocksOf(signedIn(request));
    const index = blocks.findIndex(({ id }) => id === request.params.id);
    if (index >= 0) blocks.splice(index, 1);
    return reply.code(204).send();
  });
};
