import { SUGGEST, type AboutReminders } from '@/core/wire/about';
import type { AboutNudgeSetting } from '@/core/wire/profile';

import { fieldsOf, flag, oneOf, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusal';
import type { Area, Service } from '../kit/service';
import { DAY } from '../kit/time';
import { membersOf, perMember, signedIn, type Member } from './members';
import { toldBy } from './profile';

const LISTED = 3;
const PAUSE = 7 * DAY;

interface Reminded {
  /** Someone has opened the profile since the last nudge, which says so. */
  opened: boolean;
  /** When each reminder may come again; null before the first. */
  nudgeFrom: number | null;
  cardFrom: number | null;
}

const remindedOf = perMember<Reminded>('aboutReminders', () => ({
  opened: false,
  nudgeFrom: null,
  cardFrom: null,
}));

export function noteProfileOpened(member: Member): void {
  remindedOf(member).opened = true;
}

function remindersFor(service: Service, member: Member): AboutReminders {
  const { about, aboutNudgeEnabled } = toldBy(member);
  const { opened, nudgeFrom, cardFrom } = remindedOf(member);
  const fields = SUGGEST.filter((field) => !about?.answered.includes(field)).slice(0, LISTED);
  // A new member's first day is left alone.
  const due = (from: number | null) =>
    aboutNudgeEnabled && !about?.done && service.now() >= (from ?? Date.parse(member.joinedAt) + DAY);
  return { nudge: opened && due(nudgeFrom) ? { fields } : null, feedCard: due(cardFrom) ? { fields } : null };
}

export const aboutReminders: Area = ({ api, control }, service) => {
  api.get('/profile/about/nudge', (request) => remindersFor(service, signedIn(request)));

  api.post('/profile/about/nudge', (request, reply) => {
    const member = signedIn(request);
    const { disable } = fieldsOf(request, { disable: optional(flag) });
    Object.assign(remindedOf(member), { opened: false, nudgeFrom: service.now() + PAUSE });
    if (disable) toldBy(member).aboutNudgeEnabled = false;
    return reply.code(204).send();
  });

  api.patch('/profile/about/nudge', (request): AboutNudgeSetting => {
    const told = toldBy(signedIn(request));
    told.aboutNudgeEnabled = fieldsOf(request, { enabled: flag }).enabled;
    return { aboutNudgeEnabled: told.aboutNudgeEnabled };
  });

  api.post('/profile/about/nudge/card', (request, reply) => {
    const reminded = remindedOf(signedIn(request));
    const { event } = fieldsOf(request, { event: oneOf(['shown', 'dismissed']) });
    if (event === 'dismissed') reminded.cardFrom = service.now() + PAUSE;
    return reply.code(204).send();
  });

  // Makes both reminders due at once.
  control.post('/about/remind', (request) => {
    const { memberId } = fieldsOf(request, { memberId: text });
    const member = membersOf(service)[memberId] ?? refuse(404, 'not_found');
    Object.assign(remindedOf(member), { opened: true, nudgeFrom: 0, cardFrom: 0 });
    return remindersFor(service, member);
  });
};
