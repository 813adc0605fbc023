import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { membersOf, type Member } from '../members';
import { isBlocked } from '../safety/blocks';
import { privacyOf } from '../settings';
import { likes, matchBetween } from './responses';

/** Whether the person may be shown to the viewer at all, whatever the viewer's filters. */
export function canSee(service: Service, viewer: Member, person: Member): boolean {
  if (person === viewer || !person.onboarded || person.suspended || isBlocked(service, viewer, person))
    return false;
  const { showInDiscover, incognito } = privacyOf(person);
  if (!showInDiscover) return matchBetween(service, viewer, person) !== undefined;
  return !incognito || likes(person, viewer);
}

/** Someone hidden from the viewer is refused just like someone who doesn't exist. */
export function personFor(service: Service, viewer: Member, id: string): Member {
  const person = membersOf(service)[id];
  return person && canSee(service, viewer, person) ? person : refuse(404, 'profile_not_found');
}
