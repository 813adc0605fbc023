import type { Gender, IsoTime, MessageFlag, Paginated } from './common';
import type { Starter } from './discover';
import type { GameView } from './games';

export type MessageKind = 'text' | 'voice' | 'call' | 'image' | 'game';
export type MessageStatus = 'queued' | 'sending' | 'sent' | 'read' | 'failed';
export type ThreadOrigin = 'match' | 'crush' | 'story' | 'game';
export type CallKind = 'voice' | 'video';
export type CallEndReason = 'completed' | 'declined' | 'missed' | 'cancelled' | 'unavailable' | 'failed';

/** Messages each side sends before voice calls open. */
export const CALL_UNLOCK_MESSAGES_EACH = 3;
/** The same for video calls; `ThreadDetail.video.each` tells the number in force. */
export const VIDEO_UNLOCK_MESSAGES_EACH = 10;

export interface Message {
  id: string;
  /** Made on the phone; matches the echo of an own message to its local copy. */
  clientId: string;
  threadId: string;
  authorId: string;
  body: string;
  kind: MessageKind;
  status: MessageStatus;
  sentAt: IsoTime;
  storyRef: MessageStoryRef | null;
  call: MessageCall | null;
  voice: MessageVoice | null;
  image: MessageImage | null;
  gameId: string | null;
  flags: MessageFlag[];
  /** At most one for each person. */
  reactions: { userId: string; reaction: string }[];
}

export interface MessageImage {
  /** Null until it is available. */
  url: string | null;
  removed?: boolean;
  preview?: string | null;
  width?: number | null;
  height?: number | null;
  caption?: string | null;
}

export interface MessageVoice {
  /** Null until it is available. */
  url: string | null;
  durationSec: number;
  waveform?: number[] | null;
  transcript?: string | null;
}

export interface MessageCall {
  callId: string;
  kind: CallKind;
  endReason: CallEndReason;
  durationSec: number | null;
}

export interface MessageStoryRef {
  storyId: string | null;
  authorId: string;
  authorFirstName: string;
  place: string | null;
  storyCreatedAt: IsoTime;
  thumbnailUrl: string | null;
}

export interface HistoryMessage extends Message {
  game: GameView | null;
}

/** Oldest first; the first page read is the newest and `nextCursor` leads to older ones. */
export interface HistoryPage extends Paginated<HistoryMessage> {
  /** For "after"; its absence marks the newest page. */
  newerCursor?: string;
  anchorId?: string;
}

export interface CallAccess {
  unlocked: boolean;
  unlockedAt: IsoTime | null;
  mineNeeded: number;
  theirsNeeded: number;
  everCalled: boolean;
}

export type ListLine =
  | { kind: 'opened' }
  | { kind: 'voice' }
  | { kind: 'photo' }
  | { kind: 'reacted'; reaction: string }
  | { kind: 'call' }
  | { kind: 'game' }
  | { kind: 'mine' }
  | { kind: 'text'; preview: string }
  | { kind: 'new' };

export interface StoryLikePin {
  kind: 'story_like';
  storyId: string | null;
  likerFirstName: string;
  likedAt: IsoTime;
  place: string | null;
  thumbnailUrl: string | null;
}

/** A row of the conversation list. */
export interface Thread {
  id: string;
  peer: {
    id: string;
    firstName: string;
    photoUrl: string | null;
    activeStoryId: string | null;
    screenshotProtect: boolean;
  };
  lastMessage: string | null;
  lastMessageAt: IsoTime | null;
  unreadCount: number;
  origin: ThreadOrigin;
  storyContext: { whose: 'mine' | 'theirs'; thumbnailUrl: string | null } | null;
  pinned: StoryLikePin | null;
  openers: string[];
  call: CallAccess;
  verified: boolean;
  line: ListLine;
  yourMove: boolean;
  hasUnread: boolean;
  state: 'active' | 'ended';
  newMutual: boolean;
}

export interface ReadReceipts {
  mine: boolean;
  active: boolean;
  /** The latest of the member's messages that the other person has read. */
  readThroughMessageId: string | null;
}

/** The open conversation. */
export interface ThreadDetail {
  id: string;
  peer: {
    id: string;
    firstName: string | null;
    gender: Gender | null;
    verified: boolean;
    photoUrl: string | null;
    screenshotProtect: boolean;
  };
  state: 'active' | 'ended' | 'blocked';
  blockedByMe: boolean;
  endedByMe: boolean;
  readReceipts: ReadReceipts;
  firstConversation: boolean;
  icebreakers: Starter[];
  video: { unlocked: boolean; each: number; mine: number; theirs: number };
  openGameId: string | null;
  peerBirthday: boolean;
  call: CallAccess;
}

export interface ConversationMessageHit {
  threadId: string;
  messageId: string;
  peer: { id: string; firstName: string; photoUrl: string | null; screenshotProtect: boolean };
  /** The member wrote it. */
  mine: boolean;
  kind: 'text' | 'image';
  snippet: string;
  /** [start, end] in UTF-16 units of `snippet`. */
  ranges: [number, number][];
  sentAt: IsoTime;
}

/** The most message hits of one answer; the newest are kept. */
export const CONVERSATION_SEARCH_LIMIT = 50;

export interface ConversationSearch {
  threads: Thread[];
  messages: ConversationMessageHit[];
  /** There were more hits than were sent. */
  more: boolean;
}
