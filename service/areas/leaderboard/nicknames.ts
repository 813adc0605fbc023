import { searchKey } from '@/core/search-fold';

import { refuse } from '../../kit/refusal';
import type { Service } from '../../kit/service';
import { DAY } from '../../kit/time';
import { membersOf, type Member } from '../members';
import { membershipOf } from './membership';

/** Nobody sits here to look at reported nicknames: after this time they show again. */
const REVIEW_TAKES = DAY;

const reportsOf = (service: Service) => service.table<{ at: number }>('reportedNicknames');

export const isHidden = (service: Service, nickname: string): boolean => {
  const report = reportsOf(service)[searchKey(nickname)];
  return !!report && service.now() - report.at < REVIEW_TAKES;
};

export function setHidden(service: Service, nickname: string, hidden: boolean): void {
  if (hidden) reportsOf(service)[searchKey(nickname)] = { at: service.now() };
  else delete reportsOf(service)[searchKey(nickname)];
}

/** Letters, digits and signs that can be seen; between letters also the joiner that Persian words need. */
const VISIBLE =
  /^(?:(?!\p{Default_Ignorable_Code_Point})[\p{L}\p{M}\p{N}\p{P}\p{S}]|(?<=\p{L})\u200c(?=\p{L}))+$/u;
const WRITTEN = /[\p{L}\p{N}]/u;
const PILED_MARKS = /\p{M}{3}/u;
const CONTACT = /@|(?:\p{N}\P{N}*){7}/u;

function isFit(nickname: string, { firstName }: Member): boolean {
  const length = [...nickname].length;
  const words = nickname.split(/[^\p{L}\p{M}\u200c]+/u).map(searchKey);
  return (
    length >= 3 &&
    length <= 16 &&
    VISIBLE.test(nickname) &&
    WRITTEN.test(nickname) &&
    !PILED_MARKS.test(nickname) &&
    !CONTACT.test(nickname) &&
    // The board promises that nobody's name is on it.
    !(firstName && words.includes(searchKey(firstName)))
  );
}

/** However it is spelled, a nickname belongs to one member. */
export function claimNickname(service: Service, member: Member, wanted: string): string {
  const nickname = wanted.normalize('NFC');
  const mine = membershipOf(member).nickname;
  if (mine === nickname) return nickname;
  if (!isFit(nickname, member) || isHidden(service, nickname)) {
    refuse(422, 'NICKNAME_INVALID', { field: 'nickname' });
  }
  const taken = ownerOf(service, nickname);
  if (taken && taken !== member) refuse(409, 'NICKNAME_TAKEN', { field: 'nickname' });
  return nickname;
}

export function ownerOf(service: Service, nickname: string): Member | undefined {
  const key = searchKey(nickname);
  return Object.values(membersOf(service)).find(
    (member) => searchKey(membershipOf(member).nickname ?? '') === key,
  );
}
