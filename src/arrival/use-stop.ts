import { useRouter } from 'expo-router';
import { useState } from 'react';

import { land } from '@/shell/navigate';

import { gateFor } from './code-outcomes';
import type { RateLimitedProps } from './RateLimited';

/** What ends the road to a code. `limited` is to be shown in place of the screen until it is left. */
export function useStop() {
  const router = useRouter();
  const [limited, setLimited] = useState<RateLimitedProps | null>(null);

  /** False: the error is none of these. */
  const stoppedBy = (error: unknown): boolean => {
    const stop = gateFor(error);
    if (stop?.to === 'banned') land('/banned');
    if (stop?.to === 'waitlist') router.push('/waitlist');
    if (stop?.to === 'limited') setLimited({ minutes: stop.minutes, locked: stop.locked });
    return stop !== null;
  };
  return { limited, stoppedBy };
}
