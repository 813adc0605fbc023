import { confirmed } from '@/core/confirmed';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import { upload } from '@/core/upload';
import type { Restriction, RestrictionState } from '@/core/wire/restriction';

import type { PickedScreenshot } from '../help/pick-screenshot';

const APPEALS = '/account/restriction/appeals';
const FOLLOW_EVERY_MS = 60_000;

const restrictionApi = {
  get: () => http.get<Restriction>('/account/restriction'),
  appeal(message: string, file: PickedScreenshot | null, key: string): Promise<Restriction> {
    const headers = { 'Idempotency-Key': key };
    return file
      ? upload<Restriction>(APPEALS, { fields: { message }, file, headers })
      : http.post<Restriction>(APPEALS, { message }, { headers });
  },
  seen: () => http.tell('POST', '/account/restriction/seen', {}),
};

/** Names one appeal, however often it has to be sent. */
export const newIdempotencyKey = (): string =>
  Array.from({ length: 32 }, () => Math.floor(Math.random() * 16).toString(16)).join('');

export const useRestriction = () =>
  useMemberQuery({
    queryKey: keys.account.restriction,
    queryFn: restrictionApi.get,
    staleTime: 0,
    // An end that was read on an earlier visit would lead out of here, and the next refusal back in.
    gcTime: 0,
    refetchInterval: ({ state }) => state.data?.state === 'appeal_sent' && FOLLOW_EVERY_MS,
  });

const AFTER_THE_FIRST: RestrictionState[] = ['appeal_sent', 'appeal_declined', 'reinstated', 'active'];

/** Nobody has asked for a review yet. A state of a newer service that this version doesn't know counts as that. */
const isFirst = ({ state }: Restriction): boolean => !AFTER_THE_FIRST.includes(state);

export const mayAppeal = (restriction: Restriction): boolean => isFirst(restriction) && restriction.canAppeal;

export const sendAppeal = (...appeal: Parameters<typeof restrictionApi.appeal>) =>
  keepAnswer(keys.account.restriction, () =>
    confirmed(restrictionApi.appeal(...appeal), restrictionApi.get, (now) => !isFirst(now)),
  );

/** The member knows that the restriction has been lifted. */
export const endRestriction = () =>
  confirmed(
    restrictionApi.seen(),
    () => keepAnswer(keys.account.restriction, restrictionApi.get),
    ({ state }) => state === 'active',
  );
