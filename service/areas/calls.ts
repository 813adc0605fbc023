import type { FastifyRequest } from 'fastify';

import type { Call, CallConfig } from '@/core/wire/calls';
import type { CallEndReason, CallKind } from '@/core/wire/chat';

import { fieldsOf, oneOf, optional, text } from '../kit/fields';
import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import type { Area } from '../kit/service';
import { SECOND, iso } from '../kit/time';
import { addMessage, callAccess, conversationsOf, peerIn, videoAccess } from './chat/conversations';
import { membersOf, signedIn } from './members';
import { portraitOf } from './photos';
import { onBlock } from './safety/blocks';
import { privacyOf } from './settings';

const CONFIG: CallConfig = { iceTransportPolicy: 'all', iceServers: [], ringTimeoutSec: 45 };

/** Time to come back after a broken connection. */
const RETURN_WITHIN = 20 * SECOND;

interface StoredCall extends Omit<Call, 'direction' | 'peer'> {
  callerId: string;
  calleeId: string;
}

export const calls: Area = ({ api }, service) => {
  // Not among the kept data: no call outlives the service.
  const all = new Map<string, StoredCall>();

  const endsOf = ({ callerId, calleeId }: StoredCall) => [callerId, calleeId];
  const complete = (call: StoredCall) => endsOf(call).every((id) => membersOf(service)[id]);
  const running = (memberId: string) =>
    [...all.values()].find(
      (call) => call.state !== 'ended' && endsOf(call).includes(memberId) && complete(call),
    );

  function viewOf({ callerId, calleeId, ...call }: StoredCall, viewerId: string): Call {
    const outgoing = viewerId === callerId;
    const peer = membersOf(service)[outgoing ? calleeId : callerId];
    return {
      ...call,
      direction: outgoing ? 'outgoing' : 'incoming',
      peer: {
        id: peer.id,
        firstName: peer.firstName ?? '',
        photoUrl: portraitOf(service, peer),
        screenshotProtect: privacyOf(peer).screenshotProtect,
      },
    };
  }

  function tell(call: StoredCall) {
    for (const id of endsOf(call)) service.sockets.to(id).emit('call', viewOf(call, id));
  }

  function finish(call: StoredCall, endReason: CallEndReason) {
    if (call.state === 'ended' || !complete(call)) return;
    const now = service.now();
    const durationSec = call.answeredAt ? Math.round((now - Date.parse(call.answeredAt)) / SECOND) : null;
    Object.assign(call, { state: 'ended', endReason, endedAt: iso(now), durationSec });
    addMessage(service, conversationsOf(service)[call.threadId], membersOf(service)[call.callerId], {
      body: '',
      kind: 'call',
      call: { callId: call.id, kind: call.kind, endReason, durationSec },
    });
    tell(call);
  }

  onBlock(service, (member, person) => {
    const call = running(member.id);
    if (!call || !endsOf(call).includes(person.id)) return;
    finish(
      call,
      call.state === 'active' ? 'completed' : call.callerId === member.id ? 'cancelled' : 'declined',
    );
  });

  type OfCall = FastifyRequest<{ Params: { id: string } }>;
  function asked(request: OfCall) {
    const me = signedIn(request);
    const call = all.get(request.params.id);
    if (!call || !endsOf(call).includes(me.id) || !complete(call)) refuse(404, 'call_not_found');
    return { me, call };
  }

  api.get('/calls/config', (request): CallConfig => {
    signedIn(request);
    return CONFIG;
  });

  api.get('/calls/current', (request, reply) => {
    const me = signedIn(request);
    const call = running(me.id);
    return call ? viewOf(call, me.id) : reply.code(204).send();
  });

  api.post('/calls', (request): Call => {
    const me = signedIn(request);
    const { threadId, kind = 'voice' } = fieldsOf<{ threadId: string; kind?: CallKind }>(request, {
      threadId: text,
      kind: optional(oneOf(['voice', 'video'])),
    });
    const conversation = conversationsOf(service)[threadId];
    if (!conversation?.members.includes(me.id)) refuse(404, 'thread_not_found');
    if (conversation.blockedBy) refuse(409, 'thread_blocked');
    if (conversation.endedBy) refuse(409, 'thread_ended');
    if (!callAccess(conversation, me.id).unlocked) refuse(403, 'call_locked');
    if (kind === 'video' && !videoAccess(conversation, me.id).unlocked) refuse(403, 'video_locked');
    if (running(me.id)) refuse(409, 'call_in_progress');

    const callee = peerIn(service, conversation, me.id);
    const call: StoredCall = {
      id: newId('call'),
      threadId,
      kind,
      callerId: me.id,
      calleeId: callee.id,
      state: 'ringing',
      endReason: null,
      createdAt: iso(service.now()),
      answeredAt: null,
      endedAt: null,
      durationSec: null,
    };
    const busy = running(callee.id);
    all.set(call.id, call);
    if (busy) {
      finish(call, 'unavailable');
    } else {
      tell(call);
      service.later(CONFIG.ringTimeoutSec * SECOND, () => {
        if (call.state === 'ringing') finish(call, 'missed');
      });
    }
    return viewOf(call, me.id);
  });

  api.post('/calls/:id/accept', (request: OfCall): Call => {
    const { me, call } = asked(request);
    if (call.state !== 'ringing' || call.calleeId !== me.id) refuse(409, 'call_not_ringing');
    Object.assign(call, { state: 'active', answeredAt: iso(service.now()) });
    tell(call);
    return viewOf(call, me.id);
  });

  api.post('/calls/:id/decline', (request: OfCall): Call => {
    const { me, call } = asked(request);
    if (call.state !== 'ringing' || call.calleeId !== me.id) refuse(409, 'call_not_ringing');
    finish(call, 'declined');
    return viewOf(call, me.id);
  });

  api.post('/calls/:id/end', (request: OfCall): Call => {
    const { me, call } = asked(request);
    const { reason } = fieldsOf<{ reason?: 'failed' }>(request, { reason: optional(oneOf(['failed'])) });
    finish(call, reason ?? (call.state === 'active' ? 'completed' : 'cancelled'));
    return viewOf(call, me.id);
  });

  service.sockets.on('connection', (socket) => {
    const { memberId } = socket.data;
    if (!memberId) return;
    socket.on('call:signal', ({ callId, signal }) => {
      const call = all.get(callId);
      if (!call || call.state === 'ended' || !endsOf(call).includes(memberId)) return;
      const peerId = endsOf(call).filter((id) => id !== memberId);
      service.sockets.to(peerId).emit('call:signal', { callId, signal });
    });
    socket.on('disconnect', () =>
      service.later(RETURN_WITHIN, () => {
        const call = running(memberId);
        const away = !service.sockets.sockets.adapter.rooms.has(memberId);
        if (call && away) finish(call, call.state === 'active' ? 'completed' : 'cancelled');
      }),
    );
  });
};
