import type { InsightCounts, InterestedInYou, InterestedInYouPerson } from '@/core/wire/insights';

import type { Area, Service } from '../../kit/service';
import { DAY, HOUR, iso } from '../../kit/time';
import { accountOf } from '../account';
import { cardOf, cityOf, shortPersonOf } from '../discover/card';
import { likes, responsesOf } from '../discover/responses';
import { canSee } from '../discover/visibility';
import { membersOf, perMember, signedIn, type Member } from '../members';
import { isSecret } from '../play/rounds';
import { isBlocked } from '../safety/blocks';
import { viewsOf } from './views';

const PERIOD = 30 * DAY;

/** When the member was first told that a person is no longer there. */
const missedSince = perMember<Record<string, number | undefined>>('missed', () => ({}));

/** Of someone who has hidden their profile nothing is told. */
const NOBODY: Omit<InterestedInYouPerson, 'id' | 'at'> = {
  firstName: '',
  age: null,
  photoUrl: null,
  job: null,
  cityName: null,
  goal: null,
  verified: false,
  mutual: false,
  unavailable: true,
  screenshotProtect: true,
};

function shownAs(service: Service, me: Member, person: Member): Omit<InterestedInYouPerson, 'at'> | null {
  const missed = missedSince(me);
  if (!canSee(service, me, person)) {
    const since = (missed[person.id] ??= service.now());
    return service.now() - since < HOUR ? { ...NOBODY, id: person.id } : null;
  }
  delete missed[person.id];
  const { age, job, goal, verified } = cardOf(service, me, person);
  const city = cityOf(person);
  return {
    ...shortPersonOf(service, person),
    age,
    job,
    goal,
    verified,
    cityName: city?.nameFa ?? null,
    cityNameEn: city?.nameEn,
    mutual: likes(me, person),
    unavailable: false,
  };
}

/** Interest stays active until the member passes, or one blocks the other. */
function interestedIn(service: Service, me: Member): InterestedInYouPerson[] {
  return Object.values(membersOf(service))
    .flatMap((person) => {
      const like = responsesOf(person)[me.id];
      if (like?.kind !== 'like' || service.now() - like.at > PERIOD) return [];
      const answer = responsesOf(me)[person.id];
      if (answer?.kind === 'pass' || isBlocked(service, me, person)) return [];
      if (!answer && isSecret(service, me, person, like)) return [];
      const shown = shownAs(service, me, person);
      return shown ? [{ ...shown, at: iso(like.at) }] : [];
    })
    .sort((a, b) => b.at.localeCompare(a.at));
}

const viewerCount = (service: Service, me: Member): number =>
  Object.entries(viewsOf(me)).filter(([id, at]) => {
    const viewer = membersOf(service)[id];
    const counts = viewer && !accountOf(viewer).deletionDueAt && !isBlocked(service, me, viewer);
    return counts && service.now() - at <= PERIOD;
  }).length;

export const insights: Area = ({ api }, service) => {
  api.get('/me/insights', (request): InsightCounts => {
    const me = signedIn(request);
    return {
      profileViews30d: viewerCount(service, me),
      interestedInYou30d: interestedIn(service, me).length,
    };
  });

  api.get('/me/interested-in-you', (request): InterestedInYou => ({
    people: interestedIn(service, signedIn(request)),
  }));
};
