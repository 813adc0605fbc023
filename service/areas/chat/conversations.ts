import {
  CALL_UNLOCK_MESSAGES_EACH,
  VIDEO_UNLOCK_MESSAGES_EACH,
  type CallAccess,
  type HistoryMessage,
  type Message,
  type ThreadDetail,
  type ThreadOrigin,
} from '@/core/wire/chat';
import type { InterestElement } from '@/core/wire/interest';

import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { iso } from '../../kit/time';
import { gameView } from '../games/records';
import { membersOf, type Member } from '../members';
import type { NewNotice } from '../notices';
import { privacyOf } from '../settings';
import { tellOfMessage } from './message-notice';
import { flagsOf } from './words';

/** Its voice note or photo stands in it by its path. */
export interface StoredMessage extends Omit<Message, 'status' | 'threadId'> {
  /** Until then the file is being prepared and has no address. */
  readyAt?: number;
}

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

export const isClosed = ({ endedBy, blockedBy }: Conversation): boolean =>
  endedBy !== null || blockedBy !== null;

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

export const receiptsActive = (service: Service, { members }: Conversation) =>
  members.every((id) => privacyOf(membersOf(service)[id]).readReceipts);

/** A message as one of the two sees it. */
export function viewOf(
  service: Service,
  conversation: Conversation,
  message: StoredMessage,
  viewerId: string,
): HistoryMessage {
  const readerId = conversation.members.find((id) => id !== message.authorId) ?? '';
  const read = conversation.messages.lastIndexOf(message) < (conversation.seen[readerId] ?? 0);
  const told = viewerId === readerId || receiptsActive(service, conversation);
  const { readyAt = 0, voice, image, ...facts } = message;
  const addressOf = (path: string | null) =>
    path && readyAt <= service.now() ? service.origin + path : null;
  return {
    ...facts,
    threadId: conversation.id,
    status: read && told ? 'read' : 'sent',
    voice: voice && { ...voice, url: addressOf(voice.url) },
    image: image && { ...image, url: addressOf(image.url) },
    game: message.gameId ? gameView(service, conversation, message.gameId, viewerId) : null,
  };
}

export type Content = Pick<Message, 'body'> & Partial<Omit<StoredMessage, 'id' | 'authorId'>>;

type MessageListener = (conversation: Conversation, message: StoredMessage) => void;
const listeners = new WeakMap<Service, MessageListener[]>();

/** Called for every message that is stored. */
export function onMessage(service: Service, listener: MessageListener): void {
  listeners.set(service, [...(listeners.get(service) ?? []), listener]);
}

/** Stores a message and tells the other person; `sessionId` is the one that sent it and knows. */
export function addMessage(
  service: Service,
  conversation: Conversation,
  author: Member,
  { quiet, ...content }: Content & Pick<NewNotice, 'quiet'>,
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

  const peer = peerIn(service, conversation, author.id);
  const ownSockets = service.sockets.to(author.id);
  (sessionId ? ownSockets.except(sessionId) : ownSockets).emit(
    'message',
    viewOf(service, conversation, message, author.id),
  );
  const received = viewOf(service, conversation, message, peer.id);
  service.sockets.to(peer.id).emit('message', received);
  service.sockets.to(peer.id).emit('unread', { total: unreadTotal(service, peer) });
  tellOfMessage(
    service,
    {
      threadId: conversation.id,
      first: conversation.messages.length === 1,
      author,
      message: received,
      quiet,
    },
    peer,
  );
  for (const listener of listeners.get(service) ?? []) listener(conversation, message);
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
