import { useEffect, useState } from 'react';

import { filtersApi } from '../../filters-api';

import { inputOf, type Wishes } from './wishes';

const PAUSE_MS = 400;

/** Whether nobody fits the wishes, and whether that was ever so. A failed estimate changes nothing. */
export function useEstimate(wishes: Wishes) {
  const [verdict, setVerdict] = useState({ thin: false, wasThin: false });
  useEffect(() => {
    const input = inputOf(wishes);
    if (!input) return;
    const control = new AbortController();
    const timer = setTimeout(() => {
      filtersApi.estimate(input, control.signal).then(
        ({ any }) => {
          if (!control.signal.aborted)
            setVerdict(({ wasThin }) => ({ thin: !any, wasThin: wasThin || !any }));
        },
        () => {},
      );
    }, PAUSE_MS);
    return () => {
      clearTimeout(timer);
      control.abort();
    };
  }, [wishes]);
  return verdict;
}
