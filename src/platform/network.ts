import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

import type { Connection } from './types';

export type { Connection };

/** How long the phone may take to notice that it has no network left. */
const SETTLE_MS = 3_000;

export async function readConnection(): Promise<Connection> {
  const { isConnected } = await getNetworkStateAsync();
  return { isConnected: isConnected ?? null };
}

export function onConnection(fn: (connection: Connection) => void): () => void {
  let settling: ReturnType<typeof setTimeout> | undefined;
  const subscription = addNetworkStateListener(({ isConnected }) => {
    clearTimeout(settling);
    fn({ isConnected: isConnected ?? null });
    if (isConnected !== false) return;
    // After a time in the background, the loss of an old network may be told last, with a new one there.
    settling = setTimeout(() => readConnection().then(fn, () => {}), SETTLE_MS);
  });
  return () => {
    clearTimeout(settling);
    subscription.remove();
  };
}
