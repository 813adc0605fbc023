import { use, useRef, useState } from 'react';

import { ToastContext } from './overlay/use-toast';

/**
 * One request at a time: what is asked for meanwhile is ignored. Whatever comes of it, the next may go, and what is
 * still being said of a failure before it ends.
 */
export function useSingleFlight() {
  const toasts = use(ToastContext);
  const [busy, setBusy] = useState(false);
  const flying = useRef(false);

  const run = (request: () => Promise<unknown>): void => {
    if (flying.current) return;
    flying.current = true;
    setBusy(true);
    toasts?.endComplaint();
    void (async () => request())().finally(() => {
      flying.current = false;
      setBusy(false);
    });
  };
  return { busy, run };
}
