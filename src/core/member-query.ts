import { useQuery, type QueryKey, type UseQueryOptions } from '@tanstack/react-query';

import { useSignedIn } from './session';

/** A read that runs only while a member is signed in. */
export function useMemberQuery<Answer, Data = Answer, Key extends QueryKey = QueryKey>(
  options: UseQueryOptions<Answer, Error, Data, Key>,
) {
  const signedIn = useSignedIn();
  return useQuery({ ...options, enabled: signedIn && (options.enabled ?? true) });
}
