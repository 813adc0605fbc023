import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { AccountState, DeletionAnswer } from '@/core/wire/registration';

export const accountApi = {
  state: () => http.get<AccountState>('/account'),
  pause: (paused: boolean) => http.post<AccountState>('/account/pause', { paused }),
  requestDeletion: () => http.post<DeletionAnswer>('/account/delete', {}),
  restore: () => http.post<AccountState>('/account/restore', {}),
};

/** Takes over what a pause or a restore answered; both change the privacy settings as well. */
export function setAccountState(state: AccountState): AccountState {
  // A read that left before the write would bring back what was there.
  void queryClient.cancelQueries({ queryKey: keys.account.state });
  queryClient.setQueryData(keys.account.state, state);
  void queryClient.invalidateQueries({ queryKey: keys.settings.privacy });
  return state;
}

const accountQuery = queryOptions({
  queryKey: keys.account.state,
  queryFn: accountApi.state,
  staleTime: 30_000,
});

export const useAccountState = () => useMemberQuery(accountQuery);
