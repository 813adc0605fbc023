import { useState } from 'react';

import { accountCache } from '@/core/storage';

/** A yes that the account keeps; there is no way back to no. */
export function useStoredFlag(key: string): [raised: boolean, raise: () => void] {
  const [raised, setRaised] = useState(() => accountCache.getBoolean(key) === true);
  function raise() {
    accountCache.set(key, true);
    setRaised(true);
  }
  return [raised, raise];
}
