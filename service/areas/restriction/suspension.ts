import type { Service } from '../../kit/service';
import { lineOf, type Member } from '../members';

type Listener = (member: Member) => void;

const listeners = new WeakMap<Service, Listener[]>();

/** For an area that keeps something running for a member, as a call; they still hear of its end. */
export function onSuspension(service: Service, listener: Listener): void {
  listeners.set(service, [...(listeners.get(service) ?? []), listener]);
}

/** Open connections change to the line that the member has from now on. */
export function setSuspended(service: Service, member: Member, suspended: boolean): void {
  if (suspended) for (const listener of listeners.get(service) ?? []) listener(member);
  const before = lineOf(member);
  member.suspended = suspended;
  service.sockets.in(before).socketsJoin(lineOf(member));
  if (before !== lineOf(member)) service.sockets.in(before).socketsLeave(before);
}
