import { onSim, sim } from './sim';
import type { Connection } from './types';

export type { Connection };

function connection(): Connection {
  return sim.network ?? { isConnected: globalThis.navigator?.onLine ?? null };
}

export async function readConnection(): Promise<Connection> {
  return connection();
}

export function onConnection(fn: (connection: Connection) => void): () => void {
  const tell = () => fn(connection());
  const endSim = onSim('network', tell);
  globalThis.addEventListener?.('online', tell);
  globalThis.addEventListener?.('offline', tell);
  return () => {
    endSim();
    globalThis.removeEventListener?.('online', tell);
    globalThis.removeEventListener?.('offline', tell);
  };
}
