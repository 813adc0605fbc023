import { create } from 'zustand';

export type SystemGate =
  | { kind: 'maintenance'; retryAfterSec?: number; until?: string; statusUrl?: string }
  | { kind: 'update'; storeUrl?: string };

/** A failure that leaves no screen to show; `ref` is the error reference. */
export interface FatalFailure {
  ref: string | null;
  retry?: () => void;
}

interface SystemState {
  gate: SystemGate | null;
  sessionEnded: boolean;
  fatal: FatalFailure | null;
  setGate: (gate: SystemGate | null) => void;
  endSession: () => void;
  clearSessionEnded: () => void;
  fail: (fatal: FatalFailure) => void;
  clearFatal: () => void;
}

/** What stands over the whole app. */
export const useSystem = create<SystemState>((set) => ({
  gate: null,
  sessionEnded: false,
  fatal: null,
  setGate: (gate) => set({ gate }),
  endSession: () => set({ sessionEnded: true }),
  clearSessionEnded: () => set({ sessionEnded: false }),
  fail: (fatal) => set({ fatal }),
  clearFatal: () => set({ fatal: null }),
}));

/** A gate of the same kind stays: the status check may have filled in its details. */
export function raiseGate(gate: SystemGate): void {
  const { gate: current, setGate } = useSystem.getState();
  if (current?.kind !== gate.kind) setGate(gate);
}

type ReplaceScreen = (path: '/') => void;

let replaceScreen: ReplaceScreen = () => {};
let showRestricted = () => {};

/** The router is handed in at start-up. */
export function setReplaceScreen(replace: ReplaceScreen): void {
  replaceScreen = replace;
}

/** The way to the restricted screen is handed in at start-up too. */
export function setShowRestricted(show: () => void): void {
  showRestricted = show;
}

/** The boot route sends the member on from the state of the session. */
export const goToStart = (): void => replaceScreen('/');

/** Refusals come in bursts; the screen opens once. */
export const goRestricted = (): void => showRestricted();
