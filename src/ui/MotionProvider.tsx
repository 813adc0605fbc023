import { useSyncExternalStore, type ReactNode } from 'react';

import { usePrefs } from '@/core/prefs';
import { isReducedMotion, onReducedMotion } from '@/platform/view/reduced-motion';

import { RmContext } from './motion';

/** Listens for all who ask `useRm`, which is nearly every control. */
export function MotionProvider({ children }: { children: ReactNode }) {
  const system = useSyncExternalStore(onReducedMotion, isReducedMotion, isReducedMotion);
  const forced = usePrefs((s) => s.forceReducedMotion);
  return <RmContext value={system || forced}>{children}</RmContext>;
}
