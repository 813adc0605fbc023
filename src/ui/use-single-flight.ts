import { useRef, useState } from 'react';

/** One request at a time: what is asked for meanwhile is ignored. Whatever comes of it, the next may go. */
export function useSingleFlight() {
  const [busy, setBusy] = useState(false);
  const flying = useRef(false);

  const run = (request: () => Promise<unknown>): void => {
    if (flying.current) return;
    flying.current = true;
    setBusy(true);
    void (async () => request())().finally(() => {
      flying.current = false;
      setBusy(false);
    });
  };
  return { busy, run };
}
