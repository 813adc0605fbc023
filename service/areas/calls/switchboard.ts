import type { Call } from '@/core/wire/calls';
import type { CallEndReason, CallKind } from '@/core/wire/chat';

import { newId } from '../../kit/ids';
import type { Service } from '../../kit/service';
import { SECOND, iso } from '../../kit/time';
import { addMessage, conversationsOf } from '../chat/conversations';
import { membersOf, type Member } from '../members';
import { portraitOf } from '../photos';
import { privacyOf } from '../settings';

export interface StoredCall extends Omit<Call, 'direction' | 'peer'> {
  callerId: string;
  calleeId: string;
}

export const endsOf = ({ callerId, calleeId }: StoredCall) => [callerId, calleeId];

export type Switchboard = ReturnType<typeof createSwitchboard>;

/** The calls and their changes of state. They are not among the kept data: none outlives the service. */
export function createSwitchboard(service: Service) {
  const all = new Map<string, StoredCall>();
  const member = (id: string) => membersOf(service)[id];
  const complete = (call: StoredCall) => endsOf(call).every(member);
  const unended = () => [...all.values()].filter((call) => call.state !== 'ended' && complete(call));
  const runningOf = (memberId: string) => unended().find((call) => endsOf(call).includes(memberId));

  /** Someone else's counts as none. */
  function find(id: string, memberId: string): StoredCall | undefined {
    const call = all.get(id);
    return call && endsOf(call).includes(memberId) && complete(call) ? call : undefined;
  }

  function viewOf({ callerId, calleeId, ...call }: StoredCall, viewerId: string): Call {
    const outgoing = viewerId === callerId;
    const peer = member(outgoing ? calleeId : callerId);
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

  function tell(call: StoredCall): void {
    for (const id of endsOf(call)) service.sockets.to(id).emit('call', viewOf(call, id));
  }

  function finish(call: StoredCall, endReason: CallEndReason): void {
    if (call.state === 'ended' || !complete(call)) return;
    const now = service.now();
    const durationSec = call.answeredAt ? Math.round((now - Date.parse(call.answeredAt)) / SECOND) : null;
    Object.assign(call, { state: 'ended', endReason, endedAt: iso(now), durationSec });
    tell(call);
    addMessage(service, conversationsOf(service)[call.threadId], member(call.callerId), {
      body: '',
      kind: 'call',
      call: { callId: call.id, kind: call.kind, endReason, durationSec },
    });
  }

  function hangUp(call: StoredCall, memberId: string | null): void {
    if (call.state === 'active') finish(call, 'completed');
    else finish(call, memberId === call.calleeId ? 'declined' : 'cancelled');
  }

  function place(threadId: string, kind: CallKind, caller: Member, callee: Member): StoredCall {
    const busy = runningOf(callee.id);
    const call: StoredCall = {
      id: newId('call'),
      threadId,
      kind,
      callerId: caller.id,
      calleeId: callee.id,
      state: 'ringing',
      endReason: null,
      createdAt: iso(service.now()),
      answeredAt: null,
      endedAt: null,
      durationSec: null,
    };
    all.set(call.id, call);
    if (busy) finish(call, 'unavailable');
    else tell(call);
    return call;
  }

  function accept(call: StoredCall): void {
    Object.assign(call, { state: 'active', answeredAt: iso(service.now()) });
    tell(call);
  }

  return { unended, runningOf, find, viewOf, place, accept, finish, hangUp };
}
