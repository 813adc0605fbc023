import type { Call, CallSignal } from './calls';
import type { HistoryMessage, Message } from './chat';
import type { IsoTime } from './common';
import type { MutualMoment } from './interest';
import type { NoticeDestination } from './notices';
import type { VerificationStatus } from './verification';

/** The other person has read the member's messages up to this one. */
export interface ReadEvent {
  threadId: string;
  readThroughMessageId: string | null;
}

/** Also the answer of the unread request. */
export interface UnreadEvent {
  total: number;
}

export interface TypingEvent {
  threadId: string;
}

export interface ThreadEvent {
  threadId: string;
}

export interface ReactionEvent {
  threadId: string;
  messageId: string;
  userId: string;
  /** Null when it was taken back. */
  reaction: string | null;
}

export interface GameEvent {
  threadId: string;
  gameId: string;
}

export interface CallSignalEvent {
  callId: string;
  signal: CallSignal;
}

export type PointsEvent =
  | {
      type: 'earned' | 'capped' | 'first_open';
      feature: string;
      amount: number;
      hourUsed: number | null;
      hourCap: number;
      at: IsoTime;
    }
  | {
      type: 'settled';
      confirmed: number;
      status: 'confirmed' | 'partial' | 'rejected';
      at: IsoTime;
    };

export interface NotificationEvent {
  unseen: true;
  id: string;
  kind: string;
  type?: string;
  params?: Record<string, unknown>;
  destination?: NoticeDestination;
  /** An event without a title shows no banner. */
  title?: string;
  body?: string;
  createdAt?: string;
}

/** Events from the service, by name. */
export interface ServerEvents {
  message: Message & Partial<Pick<HistoryMessage, 'game'>>;
  read: ReadEvent;
  unread: UnreadEvent;
  typing: TypingEvent;
  thread: ThreadEvent;
  reaction: ReactionEvent;
  game: GameEvent;
  call: Call;
  'call:signal': CallSignalEvent;
  verification: VerificationStatus;
  mutual: MutualMoment;
  points: PointsEvent;
  notification: NotificationEvent;
}

/** Events from the app, by name. */
export interface ClientEvents {
  heartbeat: Record<string, never>;
  typing: TypingEvent;
  'call:signal': CallSignalEvent;
}
