import type { InterestElement, LikeResult, MutualMoment } from '@/core/wire/interest';

import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { iso } from '../../kit/time';
import { conversationsOf } from '../chat/conversations';
import { openerOf, openForMatch } from '../chat/opening';
import type { Member } from '../members';
import { notify, resolveRow } from '../notices';
import { portraitOf } from '../photos';
import { bothOf, shortPersonOf } from './card';
import { meet } from './day-limit';
import { likes, matchBetween, matchesOf, responsesOf, type Match } from './responses';
import { canSee } from './visibility';

export interface Interest {
  element?: InterestElement;
  note?: string;
}

const NO_MATCH: LikeResult = {
  matched: false,
  matchId: null,
  threadId: null,
  opener: 'none',
  sharedGround: null,
};

export function momentOf(service: Service, match: Match, viewer: Member, person: Member): MutualMoment {
  return {
    matchId: match.id,
    threadId: match.threadId,
    person: shortPersonOf(service, person),
    opener: openerOf(conversationsOf(service)[match.threadId], viewer.id),
    sharedGround: bothOf(viewer, person),
    at: iso(match.at),
  };
}

/** `second` has just answered the interest of `first`, and learns of the match from that answer. */
function makeMatch(service: Service, first: Member, second: Member): Match {
  const conversation = openForMatch(service, [
    { from: first, ...responsesOf(first)[second.id] },
    { from: second, ...responsesOf(second)[first.id] },
  ]);
  const match: Match = {
    id: newId('m'),
    members: [first.id, second.id],
    threadId: conversation.id,
    at: service.now(),
    seenBy: [second.id],
  };
  matchesOf(service)[match.id] = match;

  notify(service, first, {
    kind: 'match',
    title: { fa: `${second.firstName} هم علاقه داره.`, en: `${second.firstName} is interested too.` },
    payload: { name: second.firstName, userId: second.id, threadId: conversation.id },
    destination: { screenId: 'APP-CHAT-MESSAGE-STATES', params: { conversationId: conversation.id } },
    photo: portraitOf(service, second),
    dot: { tab: 'home', rowKey: `thread:${conversation.id}` },
  });
  service.sockets.to(first.id).emit('mutual', momentOf(service, match, first, second));
  return match;
}

/** Interest that points at something or carries a note tells who sent it; any other is only "someone". */
export const isNamed = ({ element, note }: { element?: unknown; note?: unknown }): boolean =>
  Boolean(element ?? note);

function tellOfInterest(service: Service, from: Member, to: Member, interest: Interest): void {
  if (!isNamed(interest)) {
    const title = { fa: 'یکی یه نگاه بهت انداخت.', en: 'Someone glanced at you.' };
    notify(service, to, { kind: 'interest', title, payload: {}, destination: null, dot: null });
    return;
  }
  const kind = interest.element?.kind;
  notify(service, to, {
    kind: 'interest',
    title: { fa: `${from.firstName} بهت علاقه داره.`, en: `${from.firstName} is interested in you.` },
    payload: { name: from.firstName, userId: from.id, element: kind === 'prompt' ? 'answer' : kind },
    destination: { screenId: 'APP-DISCOVERY-PROFILE-DETAILS', params: { memberId: from.id } },
    photo: portraitOf(service, from),
    dot: { tab: 'discover', rowKey: `interest:${from.id}` },
  });
}

/** What the member's interest in the person has come to. */
export function outcomeOf(service: Service, member: Member, person: Member): LikeResult {
  const match = matchBetween(service, member, person);
  if (!match) return NO_MATCH;
  const { matchId, threadId, opener, sharedGround } = momentOf(service, match, member, person);
  return { matched: true, matchId, threadId, opener, sharedGround };
}

/** Sent again, it changes nothing and answers the same. */
export function showInterest(
  service: Service,
  from: Member,
  to: Member,
  interest: Interest = {},
): LikeResult {
  if (!likes(from, to)) {
    const { element = null, note = null } = interest;
    responsesOf(from)[to.id] = { kind: 'like', at: service.now(), element, note };
    meet(service, from, to);
    resolveRow(service, from, `interest:${to.id}`);
    if (likes(to, from)) makeMatch(service, to, from);
    // Whoever is hidden stays so.
    else if (from.verified && canSee(service, to, from)) tellOfInterest(service, from, to, interest);
  }
  return outcomeOf(service, from, to);
}
