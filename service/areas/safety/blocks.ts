import { createHmac, randomBytes } from 'node:crypto';

import type { IsoTime } from '@/core/wire/common';

import type { Service } from '../../kit/service';
import { perMember, type Member } from '../members';

export interface Block {
  /** For a person, their id. */
  id: string;
  at: IsoTime;
  /** Of a blocked number; the number itself is kept nowhere. */
  fingerprint?: string;
}

/** Newest first. */
export const blocksOf = perMember<Block[]>('blocks', () => []);

/** With a key: all mobile numbers are few enough to be tried against a plain hash. */
export function fingerprintOf(service: Service, phone: string): string {
  const key = (service.table<string>('keys').numbers ??= randomBytes(32).toString('hex'));
  return createHmac('sha256', key).update(phone).digest('hex');
}

/** A blocked number never counts here: that would tell whose it is. */
export const blockedInPerson = (member: Member, person: Member): boolean =>
  blocksOf(member).some(({ id }) => id === person.id);

const hasBlocked = (service: Service, member: Member, { id, phone }: Member): boolean =>
  blocksOf(member).some((block) =>
    block.fingerprint ? !!phone && block.fingerprint === fingerprintOf(service, phone) : block.id === id,
  );

/** Either has blocked the other, in person or by number. */
export const isBlocked = (service: Service, a: Member, b: Member): boolean =>
  hasBlocked(service, a, b) || hasBlocked(service, b, a);

type BlockListener = (member: Member, person: Member) => void;

const listeners = new WeakMap<Service, BlockListener[]>();

export const blockListeners = (service: Service): BlockListener[] => listeners.get(service) ?? [];

/** For an area that keeps something running between two members, as a call. */
export function onBlock(service: Service, listener: BlockListener): void {
  listeners.set(service, [...blockListeners(service), listener]);
}
