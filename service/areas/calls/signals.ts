import type { CallSignal } from '@/core/wire/calls';

import { integer, text } from '../../kit/fields';
import type { Service } from '../../kit/service';
import { SECOND } from '../../kit/time';
import type { Switchboard } from './switchboard';

/** Time to come back after a broken connection. */
const RETURN_WITHIN = 20 * SECOND;

const upTo = (length: number, value: unknown) => text(value) && value.length <= length;

/** Only the caller offers, and only the other one answers. */
function mayPass(signal: CallSignal | undefined, fromCaller: boolean): boolean {
  if (signal?.type !== 'candidate') {
    return signal?.type === (fromCaller ? 'offer' : 'answer') && upTo(20_000, signal.sdp);
  }
  const { candidate, sdpMid, sdpMLineIndex: line } = signal;
  return (
    upTo(1_000, candidate) &&
    (sdpMid === null || upTo(64, sdpMid)) &&
    (line === null || (integer(line) && line >= 0 && line <= 16))
  );
}

/** Carries the signals of an answered call to its other end, and hangs up for whoever stays away. */
export function relaySignals(service: Service, board: Switchboard): void {
  /** Each member's latest connection: an earlier absence has no say any more. */
  const latest = new Map<string, string>();

  service.sockets.on('connection', (socket) => {
    const { memberId } = socket.data;
    if (!memberId) return;
    latest.set(memberId, socket.id);

    socket.on('call:signal', ({ callId, signal }) => {
      const call = board.find(callId, memberId);
      const fromCaller = call?.callerId === memberId;
      if (call?.state !== 'active' || !mayPass(signal, fromCaller)) return;
      service.sockets.to(fromCaller ? call.calleeId : call.callerId).emit('call:signal', { callId, signal });
    });

    socket.on('disconnect', () => {
      const call = board.runningOf(memberId);
      if (!call || service.sockets.sockets.adapter.rooms.has(memberId)) return;
      latest.set(memberId, socket.id);
      service.later(RETURN_WITHIN, () => {
        const ringsOn = call.state === 'ringing' && call.calleeId === memberId;
        if (latest.get(memberId) === socket.id && !ringsOn) board.hangUp(call, memberId);
      });
    });
  });
}
