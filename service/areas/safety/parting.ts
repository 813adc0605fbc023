import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { iso } from '../../kit/time';
import { conversationsWith, unreadTotal } from '../chat/conversations';
import { matchBetween, matchesOf, responsesOf } from '../discover/responses';
import { memberByPhone, type Member } from '../members';
import { forgetNotices, forgetWaysTo } from '../notices';
import { blockedInPerson, blockListeners, blocksOf, fingerprintOf } from './blocks';

/** Sent again, it changes nothing. */
export function blockPerson(service: Service, member: Member, person: Member): void {
  if (blockedInPerson(member, person)) return;
  blocksOf(member).unshift({ id: person.id, at: iso(service.now()) });
  part(service, member, person);
}

/** Holds for whoever has the number now or later. */
export function blockNumber(service: Service, member: Member, phone: string): void {
  const fingerprint = fingerprintOf(service, phone);
  if (blocksOf(member).some((block) => block.fingerprint === fingerprint)) return;
  blocksOf(member).unshift({ id: newId('b'), at: iso(service.now()), fingerprint });
  const person = memberByPhone(service, phone);
  if (person) part(service, member, person);
}

/** Ends what the two had, for good. To the one who is blocked it looks like any conversation that was ended. */
function part(service: Service, member: Member, person: Member): void {
  for (const listener of blockListeners(service)) listener(member, person);

  const match = matchBetween(service, member, person);
  if (match) delete matchesOf(service)[match.id];
  delete responsesOf(member)[person.id];
  delete responsesOf(person)[member.id];

  const shared = conversationsWith(service, member).filter(({ members }) => members.includes(person.id));
  forgetNotices(member, [person.id, ...shared.map(({ id }) => id)]);
  forgetWaysTo(person, member.id);
  for (const conversation of shared) {
    const told = conversation.endedBy ? member.id : conversation.members;
    conversation.endedBy ??= member.id;
    (conversation.hiddenFrom ??= []).push(member.id);
    service.sockets.to(told).emit('thread', { threadId: conversation.id });
  }
  service.sockets.to(member.id).emit('unread', { total: unreadTotal(service, member) });
}
