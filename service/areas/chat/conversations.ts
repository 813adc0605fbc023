import type { MessageFlag } from '@/core/wire/common';
import type {
  CallAccess,
  HistoryMessage,
  ListLine,
  Message,
  ReadReceipts,
  Thread,
  ThreadDetail,
  ThreadOrigin,
} from '@/core/wire/chat';
import type { InterestElement } from '@/core/wire/interest';

import { CALL_UNLOCK_MESSAGES_EACH, VIDEO_UNLOCK_MESSAGES_EACH } from '../../../src/core/wire/chat';
import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { iso, tehranDate } from '../../kit/time';
import { membersOf, type Member } from '../members';
import { notify } from '../notices';
import { portraitOf } from '../photos';
import { blockedInPerson } from '../safety/blocks';
import { privacyOf } from '../settings';

type StoredMessage = Omit<Message, 'status' | 'threadId'>;

export interface Conversation {
  id: string;
  members: [string, string];
  origin: ThreadOrigin;
  startedAt: number;
  messages: StoredMessage[];
  /** How many of the messages each member has seen. */
  seen: Record<string, number>;
  endedBy: string | null;
  blockedBy: string | null;
  /** Whoever has blocked the other; it doesn't come back with an unblock. */
  hiddenFrom?: string[];
  /** The part of the other's card that each member's interest pointed at. */
  elements?: Record<string, InterestElement>;
}

export const conversationsOf = (service: Service) => service.table<Conversation>('conversations');

/** Those of a member whose other person is still there, latest first. */
export const conversationsWith = (service: Service, member: Member): Conversation[] =>
  Object.values(conversationsOf(service))
    .filter(({ members }) => members.includes(member.id) && members.every((id) => membersOf(service)[id]))
    .filter(({ hiddenFrom }) => !hiddenFrom?.includes(member.id))
    .sort((a, b) => latestAt(b) - latestAt(a));

/** The latest one, where two members had several. */
export const conversationBetween = (service: Service, a: string, b: string): Conversation | undefined =>
  Object.values(conversationsOf(service)).findLast(
    ({ members }) => members.includes(a) && members.includes(b),
  );

const latestAt = ({ messages, startedAt }: Conversation) => {
  const last = messages.at(-1);
  return last ? Date.parse(last.sentAt) : startedAt;
};

export function peerIn(service: Service, { members }: Conversation, memberId: string): Member {
  return membersOf(service)[members[0] === memberId ? members[1] : members[0]];
}

export function startConversation(service: Service, a: Member, b: Member, origin: ThreadOrigin = 'match') {
  const conversation: Conversation = {
    id: newId('t'),
    members: [a.id, b.id],
    origin,
    startedAt: service.now(),
    messages: [],
    seen: {},
    endedBy: null,
    blockedBy: null,
  };
  conversationsOf(service)[conversation.id] = conversation;
  return conversation;
}

export const unreadIn = ({ messages, seen }: Conversation, memberId: string): number =>
  messages.slice(seen[memberId] ?? 0).filter(({ authorId }) => authorId !== memberId).length;

export const unreadTotal = (service: Service, member: Member): number =>
  conversationsWith(service, member).reduce((total, each) => total + unreadIn(each, member.id), 0);

const receiptsActive = (service: Service, { members }: Conversation) =>
  members.every((id) => privacyOf(membersOf(service)[id]).readReceipts);

/** A message as one of the two sees it. */
export function viewOf(
  service: Service,
  conversation: Conversation,
  message: StoredMessage,
  viewerId: string,
): HistoryMessage {
  const readerId = conversation.members.find((id) => id !== message.authorId) ?? '';
  const read = conversation.messages.indexOf(message) < (conversation.seen[readerId] ?? 0);
  const told = viewerId === readerId || receiptsActive(service, conversation);
  return { ...message, threadId: conversation.id, status: read && told ? 'read' : 'sent', game: null };
}

const HARSH = /\b(idiot|stupid|shut up|hate you)\b|احمق|خفه شو|بی‌?شعور/i;
const ELSEWHERE = /(?:[\d۰-۹][\s-]?){8,}|@\w{3,}|telegram|whatsapp|instagram|تلگرام|واتساپ|اینستا/i;

export const upsets = (body: string): boolean => HARSH.test(body);

export function flagsOf(body: string): MessageFlag[] {
  return [
    ...(ELSEWHERE.test(body) ? ['off_platform' as const] : []),
    ...(upsets(body) ? ['tone' as const] : []),
  ];
}

type Content = Pick<Message, 'body'> &
  Partial<Pick<Message, 'clientId' | 'kind' | 'call' | 'voice' | 'image'>>;

/** Stores a message and tells the other person; `sessionId` is the one that sent it and knows. */
export function addMessage(
  service: Service,
  conversation: Conversation,
  author: Member,
  content: Content,
  sessionId?: string | null,
): HistoryMessage {
  const message: StoredMessage = {
    id: newId('msg'),
    clientId: '',
    authorId: author.id,
    kind: 'text',
    sentAt: iso(service.now()),
    storyRef: null,
    call: null,
    voice: null,
    image: null,
    gameId: null,
    flags: flagsOf(content.body),
    reactions: [],
    ...content,
  };
  conversation.messages.push(message);
  // Whoever writes has read what stands above.
  conversation.seen[author.id] = conversation.messages.length;

  const peer = peerIn(service, conversation, author.id);
  const ownSockets = service.sockets.to(author.id);
  (sessionId ? ownSockets.except(sessionId) : ownSockets).emit(
    'message',
    viewOf(service, conversation, message, author.id),
  );
  service.sockets.to(peer.id).emit('message', viewOf(service, conversation, message, peer.id));
  service.sockets.to(peer.id).emit('unread', { total: unreadTotal(service, peer) });
  if (message.kind !== 'call' && unreadIn(conversation, peer.id) === 1) {
    notify(service, peer, {
      kind: 'message',
      title: { fa: `${author.firstName} برات پیام گذاشت`, en: `${author.firstName} sent you a message` },
      payload: {
        name: author.firstName,
        threadId: conversation.id,
        first: conversation.messages.length === 1,
      },
      destination: { screenId: 'APP-CHAT-MESSAGE-STATES', params: { conversationId: conversation.id } },
      photo: portraitOf(service, author),
      dot: { tab: 'home', rowKey: `thread:${conversation.id}` },
    });
  }
  return viewOf(service, conversation, message, author.id);
}

const sentBy = ({ messages }: Conversation, memberId: string) =>
  messages.filter(({ authorId, kind }) => authorId === memberId && kind !== 'call');

export function callAccess(conversation: Conversation, memberId: string): CallAccess {
  const peerId = conversation.members.find((id) => id !== memberId) ?? '';
  const mine = sentBy(conversation, memberId);
  const theirs = sentBy(conversation, peerId);
  const needed = (sent: unknown[]) => Math.max(0, CALL_UNLOCK_MESSAGES_EACH - sent.length);
  const opening = [mine, theirs].map((sent) => sent[CALL_UNLOCK_MESSAGES_EACH - 1]?.sentAt);
  const unlocked = !needed(mine) && !needed(theirs);
  return {
    unlocked,
    unlockedAt: unlocked ? (opening.sort().at(-1) ?? null) : null,
    mineNeeded: needed(mine),
    theirsNeeded: needed(theirs),
    everCalled: conversation.messages.some(({ kind }) => kind === 'call'),
  };
}

export function videoAccess(conversation: Conversation, memberId: string): ThreadDetail['video'] {
  const each = VIDEO_UNLOCK_MESSAGES_EACH;
  const mine = sentBy(conversation, memberId).length;
  const theirs = conversation.messages.filter(({ kind }) => kind !== 'call').length - mine;
  return { unlocked: mine >= each && theirs >= each, each, mine, theirs };
}

function lineOf({ messages }: Conversation, memberId: string): ListLine {
  const last = messages.at(-1);
  if (!last) return { kind: 'new' };
  if (last.kind === 'call' || last.kind === 'game') return { kind: last.kind };
  if (last.authorId === memberId) return { kind: 'mine' };
  if (last.kind === 'voice') return { kind: 'voice' };
  if (last.kind === 'image') return { kind: 'photo' };
  return messages.length === 1 ? { kind: 'opened' } : { kind: 'text', preview: last.body };
}

export function threadOf(service: Service, conversation: Conversation, member: Member): Thread {
  const peer = peerIn(service, conversation, member.id);
  const last = conversation.messages.at(-1);
  const unreadCount = unreadIn(conversation, member.id);
  const closed = conversation.endedBy !== null || conversation.blockedBy !== null;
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
    line: lineOf(conversation, member.id),
    yourMove: !closed && last?.authorId !== member.id,
    hasUnread: unreadCount > 0,
    state: closed ? 'ended' : 'active',
    newMutual: !last,
  };
}

function receiptsOf(service: Service, conversation: Conversation, member: Member): ReadReceipts {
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
    firstConversation: conversationsWith(service, member).length === 1,
    icebreakers: [],
    video: videoAccess(conversation, member.id),
    openGameId: null,
    peerBirthday: peer.birthDate?.slice(5) === tehranDate(service.now()).slice(5),
    call: callAccess(conversation, member.id),
  };
}
