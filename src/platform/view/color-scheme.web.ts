import { useSyncExternalStore } from 'react';

import { onSim, sim } from '../sim';
import type { ColorScheme } from '../types';

const DARK = '(prefers-color-scheme: dark)';

function read(): ColorScheme | null {
  if (sim.scheme) return sim.scheme;
  if (!globalThis.matchMedia) return null;
  return globalThis.matchMedia(DARK).matches ? 'dark' : 'light';
}

function subscribe(fn: () => void): () => void {
  const query = globalThis.matchMedia?.(DARK);
  const endSim = onSim('scheme', fn);
  query?.addEventListener('change', fn);
  return () => {
    endSim();
    query?.removeEventListener('change', fn);
  };
}

export function useSystemScheme(): ColorScheme | null {
  return useSyncExternalStore(subscribe, read, () => null);
}

/** Turns scroll bars and the browser's own controls to the app's look. */
export function setAppearanceOverride(look: ColorScheme | 'unspecified'): void {
  const page = globalThis.document?.documentElement;
  if (page) page.style.colorScheme = look === 'unspecified' ? 'light dark' : look;
}

export async function setSystemGround(color: string, _look: ColorScheme): Promise<void> {
  for (const part of [globalThis.document?.documentElement, globalThis.document?.body]) {
    if (part) part.style.backgroundColor = color;
  }
}
