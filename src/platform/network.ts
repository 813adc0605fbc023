import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

import type { Connection } from './types';

export type { Connection };

export async function readConnection(): Promise<Connection> {
  const { isConnected } = await getNetworkStateAsync();
  return { isConnected: isConnected ?? null };
}

export function onConnection(fn: (connection: Connection) => void): () => void {
  const subscription = addNetworkStateListener(({ isConnected }) => fn({ isConnected: isConnected ?? null }));
  return () => subscription.remove();
}
