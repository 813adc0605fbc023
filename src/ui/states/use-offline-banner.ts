import { onlineManager } from '@tanstack/react-query';
import { useEffect, useState } from 'react';

const PATIENCE_MS = 1_500;

/** Reports true once the phone has been offline for a while without a break, false as soon as it is back. */
export function watchOffline(report: (offline: boolean) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const follow = (online: boolean) => {
    clearTimeout(timer);
    if (online) report(false);
    else timer = setTimeout(() => report(true), PATIENCE_MS);
  };
  const unsubscribe = onlineManager.subscribe(follow);
  if (!onlineManager.isOnline()) follow(false);
  return () => {
    unsubscribe();
    clearTimeout(timer);
  };
}

export function useOfflineBanner(): boolean {
  const [offline, setOffline] = useState(false);
  useEffect(() => watchOffline(setOffline), []);
  return offline;
}
