import type { CallSignal } from '@/core/wire/calls';

import { anything, fieldsOf, integer, oneOf, orNull, text, type Is, type Shape } from '../../kit/fields';
import { listen } from '../../kit/listen';
import type { Service } from '../../kit/service';
import { SECOND } from '../../kit/time';
import type { Switchboard } from './switchboard';

/** Time to come back after a broken connection. */
const RETURN_WITHIN = 20 * SECOND;

const upTo =
  (length: number): Is<string> =>
  (value): value is string =>
    text(value) && value.length <= length;
const line: Is<number> = (value): value is number => integer(value) && value >= 0 && value <= 16;

const SIGNALS = {
  offer: { type: oneOf(['offer']), sdp: upTo(20_000) },
  answer: { type: oneOf(['answer']), sdp: upTo(20_000) },
  candidate: {
    type: oneOf(['candidate']),
    candidate: upTo(1_000),
    sdpMid: orNull(upTo(64)),
    sdpMLineIndex: orNull(line),
  },
};

/** The known fields of a signal, and no others. Only the caller offers, and only the other one answers. */
function passable(signal: CallSignal, fromCaller: boolean): CallSignal {
  const type = signal?.type === 'candidate' ? 'candidate' : fromCaller ? 'offer' : 'answer';
  return fieldsOf({ body: signal }, SIGNALS[type] as Shape<CallSignal>);
}

/** Carries the signals of an answered call to its other end, and hangs up for whoever stays away. */
export function relaySignals(service: Service, board: Switchboard): void {
  /** Each member's latest connection: an earlier absence has no say any more. */
  const latest = new Map<string, string>();

  service.sockets.on('connection', (socket) => {
    const { memberId } = socket.data;
    if (!memberId) return;
    latest.set(memberId, socket.id);

    listen(socket, 'call:signal', { callId: text, signal: anything as never }, ({ callId, signal }) => {
      const call = board.find(callId, memberId);
      const fromCaller = call?.callerId === memberId;
      if (call?.state !== 'active') return;
      const known = passable(signal, fromCaller);
      service.sockets
        .to(fromCaller ? call.calleeId : call.callerId)
        .emit('call:signal', { callId, signal: known });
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
