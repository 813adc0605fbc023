export const CALL_HOLD = 'call';

export type ResumeHold = 'picker' | 'permission' | 'share' | 'biometric' | typeof CALL_HOLD;

/** Names, not counts: the first release of a name ends it for all its holders. */
const held = new Set<ResumeHold>();

export const resumeHolds = (): ReadonlySet<ResumeHold> => held;

/** While a name is held, coming back to the app doesn't replay the splash. */
export function holdResume(name: ResumeHold, on: boolean): void {
  if (on) held.add(name);
  else held.delete(name);
}

/** For every system screen that the app itself opens. */
export async function withResumeHold<T>(name: ResumeHold, action: () => Promise<T>): Promise<T> {
  holdResume(name, true);
  try {
    return await action();
  } finally {
    holdResume(name, false);
  }
}
