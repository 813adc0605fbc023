import { lastKnownVerified, useMe } from '@/core/me';

import { useVerification } from './verification-api';

/** A status that can't be read, as after a start without a connection, must not turn a verified member away. */
export function useVerified(): boolean {
  const known = useVerification().data;
  const me = useMe().data;
  const status = known ?? me?.verification;
  return status ? status.state === 'verified' : lastKnownVerified();
}
