import { PRESENCE_HEADER } from './wire/common';

export interface PagePoint {
  x: number;
  y: number;
}

const LONGEST = 999_999_999;

let foreground = true;
let lastInputAt = 0;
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

export function setForeground(on: boolean): void {
  foreground = on;
}

export const isForeground = (): boolean => foreground;

export const msSinceInput = (now = Date.now()): number => (lastInputAt ? now - lastInputAt : Infinity);

export const lastTouchPoint = (): PagePoint | null => lastPoint;

function presenceValue(state: { foreground: boolean; sinceInput: number }): string {
  const input = Math.min(LONGEST, Math.max(0, Math.round(state.sinceInput)));
  return `v=1; fg=${state.foreground ? 1 : 0}; input=${input}`;
}

export const presenceHeader = (now = Date.now()): Record<string, string> => ({
  [PRESENCE_HEADER]: presenceValue({ foreground, sinceInput: msSinceInput(now) }),
});
