import type { Gender } from '@/core/wire/common';

import type { Service } from '../../kit/service';
import { SECOND } from '../../kit/time';
import { PEOPLE, personOf } from '../../people/people';
import { conversationBetween } from '../chat/conversations';
import { noteView } from '../insights/views';
import { membersOf, type Member } from '../members';
import { photosOf } from '../photos';
import { showInterest } from './interest';
import { matchBetween, responsesOf } from './responses';
import { canSee } from './visibility';

/** How long those of the town take who like back "later". */
const THINKS_IT_OVER = 45 * SECOND;

/** Before the member's interest arrives: one who likes back at once has noticed them already. */
export function anticipate(service: Service, member: Member, person: Member): void {
  if (personOf(person)?.manner.likesBack !== 'at_once') return;
  responsesOf(person)[member.id] ??= { kind: 'like', at: service.now(), element: null, note: null };
}

/** The late answers that are due. Asked for again on the member's return, as timers don't outlive a restart. */
export function answerLate(service: Service, member: Member): void {
  for (const [id, response] of Object.entries(responsesOf(member))) {
    const person = membersOf(service)[id];
    if (!person || personOf(person)?.manner.likesBack !== 'later' || response?.kind !== 'like') continue;
    const due = service.now() - response.at >= THINKS_IT_OVER;
    if (due && !matchBetween(service, member, person) && canSee(service, person, member)) {
      showInterest(service, person, member);
    }
  }
}

export const answerInTime = (service: Service, member: Member): void =>
  service.later(THINKS_IT_OVER + SECOND, () => {
    if (membersOf(service)[member.id]) answerLate(service, member);
  });

/** A little after a newcomer's arrival, someone whom they want to see notices their photo. */
export const noticeNewcomer = (service: Service, newcomer: Member, showMe: Gender | null): void =>
  service.later(THINKS_IT_OVER, () => {
    const photo = photosOf(newcomer).at(0);
    const admirer = PEOPLE.filter(({ gender, verified }) => verified && gender === showMe)
      .map(({ id }) => membersOf(service)[id])
      .find(({ id }) => !responsesOf(newcomer)[id] && !conversationBetween(service, id, newcomer.id));
    if (photo && admirer && canSee(service, admirer, newcomer)) {
      noteView(service, admirer, newcomer);
      showInterest(service, admirer, newcomer, { element: { kind: 'photo', ref: photo.id } });
    }
  });
