import { answerOf } from './confirmed';
import { TokenRefusedError } from './errors';
import { http } from './http';
import { useMemberQuery } from './member-query';
import { path } from './path';
import { askOn, queryClient } from './query-client';
import { keys } from './query-keys';
import { serverRecord } from './server-record';
import type { IsoTime } from './wire/common';
import type { AccountState, DeletionAnswer } from './wire/registration';

const account = serverRecord(keys.account.state, () => http.get<AccountState>('/account'));

/** A pause or a restore changes the privacy settings as well. */
const write = (what: 'pause' | 'restore', body: object, isDone: (now: AccountState) => boolean) =>
  account
    .write(() => http.post<AccountState>(path`/account/${what}`, body), isDone)
    .finally(() => void queryClient.invalidateQueries({ queryKey: keys.settings.privacy }));

/** Null where the service has taken the request and the sign-in with it, and nothing says when. */
async function requestDeletion(): Promise<IsoTime | null> {
  async function find(): Promise<Pick<AccountState, 'deletionDueAt'> | undefined> {
    try {
      const now = await account.readAgain();
      return now.deletionDueAt ? now : undefined;
    } catch (error) {
      if (error instanceof TokenRefusedError) return { deletionDueAt: null };
      throw error;
    }
  }
  return (await answerOf(http.post<DeletionAnswer>('/account/delete', {}), find)).deletionDueAt;
}

export const accountApi = {
  readAgain: account.readAgain,
  pause: (paused: boolean) => write('pause', { paused }, (now) => now.paused === paused),
  restore: () => write('restore', {}, (now) => !now.deletionDueAt),
  /** Resolves with when the account will be gone. */
  requestDeletion,
};

export const useAccountState = () =>
  useMemberQuery({ ...account.query, staleTime: 30_000, refetchInterval: askOn });
