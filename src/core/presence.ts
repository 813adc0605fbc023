import { appPhase } from '@/platform/lifecycle';

import { msSince } from './ms-since';
import { PRESENCE_HEADER } from './wire/common';

export interface PagePoint {
  x: number;
  y: number;
}

const LONGEST = 999_999_999;

let lastInputAt = -Infinity;
let lastPoint: PagePoint | null = null;
const listeners = new Set<() => void>();

export function markInput(x?: number, y?: number): void {
  lastInputAt = Date.now();
  if (typeof x === 'number' && typeof y === 'number') lastPoint = { x, y };
  for (const listener of listeners) listener();
}

export function onInput(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const isForeground = (): boolean => appPhase() === 'active';

export const msSinceInput = (): number => msSince(lastInputAt);

export const lastTouchPoint = (): PagePoint | null => lastPoint;

export function presenceHeader(): Record<string, string> {
  const input = Math.min(LONGEST, Math.max(0, Math.round(msSinceInput())));
  return { [PRESENCE_HEADER]: `v=1; fg=${isForeground() ? 1 : 0}; input=${input}` };
}
