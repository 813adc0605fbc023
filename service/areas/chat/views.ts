import type { ListLine, ReadReceipts, Thread, ThreadDetail } from '@/core/wire/chat';
import type { Starter } from '@/core/wire/discover';

import type { Service } from '../../kit/service';
import { openGame } from '../games/records';
import type { Member } from '../members';
import { portraitOf } from '../photos';
import { birthdayOf, hasBirthday } from '../play/birthdays';
import { toldBy } from '../profile';
import { blockedInPerson } from '../safety/blocks';
import { privacyOf } from '../settings';
import {
  callAccess,
  conversationsWith,
  isClosed,
  peerIn,
  receiptsActive,
  unreadIn,
  videoAccess,
  type Conversation,
} from './conversations';

function lineOf({ messages, elements }: Conversation, memberId: string, peerId: string): ListLine {
  const last = messages.at(-1);
  const { reaction } =
    (last ? last.reactions.find(({ userId }) => userId === peerId) : elements?.[peerId]) ?? {};
  if (reaction) return { kind: 'reacted', reaction };
  if (!last) return { kind: 'new' };
  if (last.kind === 'call') return { kind: 'call' };
  if (last.authorId === memberId) return { kind: 'mine' };
  if (last.kind === 'game') return { kind: 'game' };
  if (last.kind === 'voice') return { kind: 'voice' };
  if (last.kind === 'image') return { kind: 'photo' };
  return messages.length === 1 ? { kind: 'opened' } : { kind: 'text', preview: last.body };
}

export function threadOf(service: Service, conversation: Conversation, member: Member): Thread {
  const peer = peerIn(service, conversation, member.id);
  const last = conversation.messages.at(-1);
  const unreadCount = unreadIn(conversation, member.id);
  const closed = isClosed(conversation);
  return {
    id: conversation.id,
    peer: {
      id: peer.id,
      firstName: peer.firstName ?? '',
      photoUrl: portraitOf(service, peer),
      activeStoryId: null,
      screenshotProtect: privacyOf(peer).screenshotProtect,
    },
    lastMessage: last?.body ?? null,
    lastMessageAt: last?.sentAt ?? null,
    unreadCount,
    origin: conversation.origin,
    storyContext: null,
    pinned: null,
    openers: [],
    call: callAccess(conversation, member.id),
    verified: peer.verified,
    line: lineOf(conversation, member.id, peer.id),
    // After a call that both took part in nobody owes an answer.
    yourMove: !closed && last?.authorId !== member.id && last?.call?.endReason !== 'completed',
    hasUnread: unreadCount > 0,
    state: closed ? 'ended' : 'active',
    newMutual: !last && !closed,
  };
}

export function receiptsOf(service: Service, conversation: Conversation, member: Member): ReadReceipts {
  const active = receiptsActive(service, conversation);
  const peer = peerIn(service, conversation, member.id);
  const seen = conversation.messages.slice(0, conversation.seen[peer.id] ?? 0);
  const last = seen.findLast(({ authorId }) => authorId === member.id);
  return {
    mine: privacyOf(member).readReceipts,
    active,
    readThroughMessageId: active ? (last?.id ?? null) : null,
  };
}

const hasWritten = ({ messages }: Conversation, member: Member) =>
  messages.some(({ authorId }) => authorId === member.id);

/** The prompt that drew the member, then one thing of each kind from the other's card. */
function startersOf({ elements }: Conversation, member: Member, peer: Member): Starter[] {
  const { interest_subs: interests, prompts, places } = toldBy(peer);
  const liked = prompts.find(({ key }) => key === elements?.[member.id]?.ref);
  const interest = interests.find((key) => toldBy(member).interest_subs.includes(key)) ?? interests.at(0);
  const prompt = liked ?? prompts.at(0);
  const starters = [
    interest && ({ kind: 'interest', key: interest } as const),
    prompt && ({ kind: 'prompt', key: prompt.key } as const),
  ];
  const place = places.at(0);
  return [
    ...(liked ? starters.reverse() : starters),
    place && ({ kind: 'place', id: place.id } as const),
  ].filter((starter) => starter !== undefined);
}

export function detailOf(service: Service, conversation: Conversation, member: Member): ThreadDetail {
  const peer = peerIn(service, conversation, member.id);
  const { endedBy } = conversation;
  const blockedBy = blockedInPerson(member, peer) ? member.id : conversation.blockedBy;
  return {
    id: conversation.id,
    peer: {
      id: peer.id,
      firstName: peer.firstName,
      gender: peer.gender,
      verified: peer.verified,
      photoUrl: portraitOf(service, peer),
      screenshotProtect: privacyOf(peer).screenshotProtect,
    },
    state: blockedBy ? 'blocked' : endedBy ? 'ended' : 'active',
    blockedByMe: blockedBy === member.id,
    endedByMe: endedBy === member.id,
    readReceipts: receiptsOf(service, conversation, member),
    firstConversation: !conversationsWith(service, member).some(
      (other) => other !== conversation && hasWritten(other, member),
    ),
    icebreakers: hasWritten(conversation, member) ? [] : startersOf(conversation, member, peer),
    video: videoAccess(conversation, member.id),
    openGameId: openGame(service, conversation)?.id ?? null,
    peerBirthday: hasBirthday(service, peer) && birthdayOf(peer).tellOthers,
    call: callAccess(conversation, member.id),
  };
}
