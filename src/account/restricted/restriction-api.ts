import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import { serverRecord } from '@/core/server-record';
import { upload } from '@/core/upload';
import type { Restriction, RestrictionState } from '@/core/wire/restriction';
import type { LocalFile } from '@/platform/storage/form-file';

const APPEALS = '/account/restriction/appeals';
const FOLLOW_EVERY_MS = 60_000;

const restriction = serverRecord(keys.account.restriction, () =>
  http.get<Restriction>('/account/restriction'),
);

/** Names one appeal, however often it has to be sent. */
export const newIdempotencyKey = (): string =>
  Array.from({ length: 32 }, () => Math.floor(Math.random() * 16).toString(16)).join('');

export const useRestriction = () =>
  useMemberQuery({
    ...restriction.query,
    staleTime: 0,
    // An end that was read on an earlier visit would lead out of here, and the next refusal back in.
    gcTime: 0,
    refetchInterval: ({ state }) => state.data?.state === 'appeal_sent' && FOLLOW_EVERY_MS,
  });

const AFTER_THE_FIRST: RestrictionState[] = ['appeal_sent', 'appeal_declined', 'reinstated', 'active'];

/** Nobody has asked for a review yet. A state of a newer service that this version doesn't know counts as that. */
const isFirst = ({ state }: Restriction): boolean => !AFTER_THE_FIRST.includes(state);

export const mayAppeal = (now: Restriction): boolean => isFirst(now) && now.canAppeal;

export function sendAppeal(message: string, file: LocalFile | null, key: string): Promise<Restriction> {
  const headers = { 'Idempotency-Key': key };
  const send = () =>
    file
      ? upload<Restriction>(APPEALS, { fields: { message }, file, headers })
      : http.post<Restriction>(APPEALS, { message }, { headers });
  return restriction.write(send, (now) => !isFirst(now));
}

/** The member knows that the restriction has been lifted. */
export const endRestriction = () =>
  confirmed(
    http.tell('POST', '/account/restriction/seen', {}),
    restriction.readAgain,
    ({ state }) => state === 'active',
  );
