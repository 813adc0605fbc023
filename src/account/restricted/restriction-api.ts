import { isRefusal } from '@/core/errors';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import { upload } from '@/core/upload';
import type { Restriction } from '@/core/wire/restriction';

import type { PickedScreenshot } from '../help/pick-screenshot';

const APPEALS = '/account/restriction/appeals';
const FOLLOW_EVERY_MS = 60_000;

export const restrictionApi = {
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

const readAgain = () => keepAnswer(keys.account.restriction, restrictionApi.get);

/** Only the answer may have been lost: the restriction itself tells what has become of the write. */
async function confirmed(write: Promise<unknown>, isDone: (now: Restriction) => boolean): Promise<void> {
  try {
    await write;
  } catch (error) {
    const now = isRefusal(error) ? null : await readAgain().catch(() => null);
    if (!now || !isDone(now)) throw error;
  }
}

export const sendAppeal = (...appeal: Parameters<typeof restrictionApi.appeal>): Promise<void> =>
  confirmed(
    keepAnswer(keys.account.restriction, () => restrictionApi.appeal(...appeal)),
    ({ state }) => state !== 'suspended',
  );

/** The member knows that the restriction has been lifted. */
export const endRestriction = (): Promise<void> =>
  confirmed(restrictionApi.seen(), ({ state }) => state === 'active');
