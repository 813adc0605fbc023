import { useEffect, useEffectEvent } from 'react';

export type TabKey = 'home' | 'discover' | 'nearby' | 'profile';

const listeners = new Map<TabKey, Set<() => void>>();

/** The tab bar calls this when the tab that is already open is pressed again. */
export function emitTabReselect(tab: TabKey): void {
  for (const listener of [...(listeners.get(tab) ?? [])]) listener();
}

function onTabReselect(tab: TabKey, listener: () => void): () => void {
  const registered = listeners.get(tab) ?? new Set();
  listeners.set(tab, registered.add(listener));
  return () => void registered.delete(listener);
}

export function useTabReselect(tab: TabKey | undefined, handler: () => void): void {
  const latest = useEffectEvent(handler);
  useEffect(() => (tab ? onTabReselect(tab, () => latest()) : undefined), [tab]);
}
