import { queryOptions } from '@tanstack/react-query';

import { isRefusal, TokenRefusedError } from '@/core/errors';
import { http } from '@/core/http';
import { keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { IsoTime } from '@/core/wire/common';
import type { AccountState, DeletionAnswer } from '@/core/wire/registration';

const keep = (write: () => Promise<AccountState>) => keepAnswer(keys.account.state, write);

/** A pause or a restore changes the privacy settings as well. */
const write = (what: 'pause' | 'restore', body: object) =>
  keep(() => http.post<AccountState>(path`/account/${what}`, body)).finally(
    () => void queryClient.invalidateQueries({ queryKey: keys.settings.privacy }),
  );

const state = () => http.get<AccountState>('/account');

/** Null where the service has taken the request and the sign-in with it, and nothing says when. */
async function requestDeletion(): Promise<IsoTime | null> {
  try {
    return (await http.post<DeletionAnswer>('/account/delete', {})).deletionDueAt;
  } catch (error) {
    if (isRefusal(error) || error instanceof TokenRefusedError) throw error;
    // Perhaps only the answer was lost.
    const now = await keep(state).catch((unread: unknown) => {
      if (unread instanceof TokenRefusedError) return null;
      throw error;
    });
    if (now && !now.deletionDueAt) throw error;
    return now && now.deletionDueAt;
  }
}

export const accountApi = {
  state,
  /** For what has to be known now. */
  readAgain: () => keep(state),
  pause: (paused: boolean) => write('pause', { paused }),
  restore: () => write('restore', {}),
  /** Resolves with when the account will be gone. */
  requestDeletion,
};

const accountQuery = queryOptions({
  queryKey: keys.account.state,
  queryFn: accountApi.state,
  staleTime: 30_000,
});

export const useAccountState = () => useMemberQuery(accountQuery);
