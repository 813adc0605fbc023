import type { FastifyRequest } from 'fastify';

import type { Call, CallConfig } from '@/core/wire/calls';

import { fieldsOf, oneOf, optional, text } from '../../kit/fields';
import { refuse } from '../../kit/refusal';
import type { Area } from '../../kit/service';
import { SECOND } from '../../kit/time';
import { personOf } from '../../people/people';
import { mayWrite } from '../chat/asked';
import { callAccess, conversationsOf, isClosed, peerIn, videoAccess } from '../chat/conversations';
import { signedIn } from '../members';
import { onSuspension } from '../restriction/suspension';
import { onBlock } from '../safety/blocks';
import { relaySignals } from './signals';
import { createSwitchboard, endsOf, type StoredCall } from './switchboard';

const CONFIG: CallConfig = { iceTransportPolicy: 'all', iceServers: [], ringTimeoutSec: 45 };

/** The town's people have no voice to talk with: the quick ones decline, the others let it ring. */
const DECLINES_AFTER = 5 * SECOND;

type OfCall = FastifyRequest<{ Params: { id: string } }>;

export const calls: Area = ({ api, control }, service) => {
  const board = createSwitchboard(service);
  relaySignals(service, board);

  function stopRinging(call: StoredCall, reason: 'missed' | 'declined'): void {
    if (call.state === 'ringing') board.finish(call, reason);
  }

  /** A request about one of the member's calls, answered with the call as it then stands. */
  function onCall(action: string, apply: (call: StoredCall, memberId: string, request: OfCall) => void) {
    api.post(`/calls/:id/${action}`, (request: OfCall): Call => {
      const me = signedIn(request);
      const call = board.find(request.params.id, me.id) ?? refuse(404, 'call_not_found');
      apply(call, me.id, request);
      return board.viewOf(call, me.id);
    });
  }

  api.get('/calls/config', (request): CallConfig => {
    signedIn(request);
    return CONFIG;
  });

  api.get('/calls/current', (request, reply) => {
    const me = signedIn(request);
    const call = board.runningOf(me.id);
    return call ? board.viewOf(call, me.id) : reply.code(204).send();
  });

  api.post('/calls', (request): Call => {
    const me = signedIn(request);
    const { threadId, kind = 'voice' } = fieldsOf(request, {
      threadId: text,
      kind: optional(oneOf(['voice', 'video'])),
    });
    const conversation = conversationsOf(service)[threadId];
    if (!conversation?.members.includes(me.id)) refuse(404, 'thread_not_found');
    const callee = peerIn(service, conversation, me.id) ?? refuse(404, 'thread_not_found');
    mayWrite(conversation, me);
    if (!callAccess(conversation, me.id).unlocked) refuse(403, 'call_locked');
    if (kind === 'video' && !videoAccess(conversation, me.id).unlocked) refuse(403, 'video_locked');
    if (board.runningOf(me.id)) refuse(409, 'call_in_progress');

    const call = board.place(threadId, kind, me, callee);
    service.later(CONFIG.ringTimeoutSec * SECOND, () => stopRinging(call, 'missed'));
    if (personOf(callee)?.manner.replies === 'quick') {
      service.later(DECLINES_AFTER, () => stopRinging(call, 'declined'));
    }
    return board.viewOf(call, me.id);
  });

  onCall('accept', (call, memberId) => {
    mustRingFor(call, memberId);
    board.accept(call);
  });
  onCall('decline', (call, memberId) => {
    mustRingFor(call, memberId);
    board.finish(call, 'declined');
  });
  onCall('end', (call, memberId, request) => {
    const { reason } = fieldsOf(request, { reason: optional(oneOf(['failed'])) });
    if (reason) board.finish(call, reason);
    else board.hangUp(call, memberId);
  });

  onBlock(service, (member, person) => {
    const call = board.runningOf(member.id);
    if (call && endsOf(call).includes(person.id)) board.hangUp(call, member.id);
  });
  onSuspension(service, (member) => {
    const call = board.runningOf(member.id);
    if (call) board.hangUp(call, member.id);
  });
  // An ended conversation takes its call along as a block does, or the two could be told apart.
  api.addHook('onResponse', async () => {
    for (const call of board.unended()) {
      const conversation = conversationsOf(service)[call.threadId];
      if (isClosed(conversation)) board.hangUp(call, conversation.endedBy);
    }
  });

  /** The ring time of that member's call is over now. */
  control.post('/calls/ring-out', (request) => {
    const { memberId } = fieldsOf(request, { memberId: text });
    const call = board.runningOf(memberId) ?? refuse(404, 'call_not_found');
    stopRinging(call, 'missed');
    return board.viewOf(call, memberId);
  });
};

function mustRingFor({ state, calleeId }: StoredCall, memberId: string): void {
  if (state !== 'ringing' || calleeId !== memberId) refuse(409, 'call_not_ringing');
}
