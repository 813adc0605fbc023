import type { ProfileCard } from '@/core/wire/discover';
import {
  GLANCE_SEGMENTS,
  type Glance,
  type GlanceResponse,
  type GlanceSegment,
  type GlanceSegments,
  type InterestedList,
} from '@/core/wire/interest';

import { oneOf } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { DAY, iso } from '../../kit/time';
import { noteView } from '../insights/views';
import { membersOf, signedIn, type Member } from '../members';
import { isSecret } from '../play/rounds';
import { bothOf, cardOf, cityOf, shortPersonOf } from './card';
import { admirersOf, responsesOf } from './responses';
import { canSee, personFor } from './visibility';

const RECENT = 7 * DAY;

const openAdmirers = (service: Service, me: Member) =>
  admirersOf(service, me).filter(({ person, like }) => !isSecret(service, me, person, like));

interface Entry {
  person: Member;
  at: number;
  response: GlanceResponse;
}

function entriesOf(service: Service, me: Member, segment: GlanceSegment): Entry[] {
  if (segment === 'in_me') {
    return openAdmirers(service, me).map(({ person, like }) => ({
      person,
      at: like.at,
      response: { kind: 'in_me' },
    }));
  }
  const belongs = ({ person, at, response }: Entry) => {
    if (segment === 'same_city') return bothOf(me, person).city !== null;
    return segment === 'recent' ? service.now() - at < RECENT : response.kind === segment;
  };
  return Object.entries(responsesOf(me))
    .flatMap(([id, given]): Entry[] => {
      const person = membersOf(service)[id];
      if (!person || !given) return [];
      const kind = given.kind === 'like' ? 'interested' : 'not_now';
      return [{ person, at: given.at, response: { kind, reaction: given.element?.reaction } }];
    })
    .filter(belongs)
    .sort((a, b) => b.at - a.at);
}

/** Single people and the member's lists of people, outside the deck. */
export const peopleLists: Area = ({ api }, service) => {
  api.get<{ Params: { id: string } }>('/discover/profiles/:id', (request): ProfileCard => {
    const me = signedIn(request);
    const { id } = request.params;
    const person = id === me.id ? me : personFor(service, me, id);
    if (person !== me) noteView(service, me, person);
    return cardOf(service, me, person);
  });

  api.get<{ Querystring: { ids?: string } }>('/discover/cards', (request): ProfileCard[] => {
    const me = signedIn(request);
    return [...new Set(String(request.query.ids).split(','))].flatMap((id) => {
      const person = membersOf(service)[id];
      return person && canSee(service, me, person) ? [cardOf(service, me, person)] : [];
    });
  });

  api.get('/interested', (request): InterestedList => {
    const me = signedIn(request);
    const waiting = openAdmirers(service, me).filter(({ person }) => canSee(service, me, person));
    return {
      people: waiting.map(({ person, like }) => {
        const { age, verified, job } = cardOf(service, me, person);
        const city = cityOf(person);
        return {
          ...shortPersonOf(service, person),
          age,
          verified,
          job,
          city: city && { fa: city.nameFa, en: city.nameEn },
          at: iso(like.at),
        };
      }),
    };
  });

  api.get('/discover/glances/segments', (request): GlanceSegments => {
    signedIn(request);
    return { segments: [...GLANCE_SEGMENTS] };
  });

  api.get<{ Querystring: { segment?: string } }>('/discover/glances', (request): Glance[] => {
    const me = signedIn(request);
    const { segment } = request.query;
    if (!oneOf(GLANCE_SEGMENTS)(segment)) refuse(400, 'invalid_request', { field: 'segment' });
    return entriesOf(service, me, segment)
      .filter(({ person }) => canSee(service, me, person))
      .map(({ person, at, response }) => {
        const { age, verified, job, birthMonthIn } = cardOf(service, me, person);
        return { ...shortPersonOf(service, person), age, verified, job, birthMonthIn, response, at: iso(at) };
      });
  });
};
