import type { CallEndReason, CallKind } from './chat';
import type { IsoTime } from './common';

export type CallState = 'ringing' | 'active' | 'ended';

export interface Call {
  id: string;
  threadId: string;
  kind: CallKind;
  direction: 'outgoing' | 'incoming';
  peer: { id: string; firstName: string; photoUrl: string | null; screenshotProtect: boolean };
  state: CallState;
  endReason: CallEndReason | null;
  createdAt: IsoTime;
  answeredAt: IsoTime | null;
  endedAt: IsoTime | null;
  durationSec: number | null;
}

export interface CallConfig {
  iceTransportPolicy: 'relay' | 'all';
  iceServers: { urls: string | string[]; username?: string; credential?: string }[];
  ringTimeoutSec: number;
}

export type CallSignal =
  | { type: 'offer'; sdp: string }
  | { type: 'answer'; sdp: string }
  | {
      type: 'candidate';
      candidate: string;
      sdpMid: string | null;
      sdpMLineIndex: number | null;
    };
