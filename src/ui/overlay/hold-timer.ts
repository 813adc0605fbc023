/** Ends a message after its time, unless a finger holds it. A message goes once and settles once, by whatever way. */
export function createHoldTimer() {
  let end: () => void = () => undefined;
  let pending: ReturnType<typeof setTimeout> | undefined;
  let deadline = 0;
  let remaining: number | null = null;
  let gone = false;
  let settled = false;

  function disarm() {
    clearTimeout(pending);
    pending = undefined;
  }

  function arm() {
    disarm();
    if (gone || remaining === null) return;
    // Not the wall clock: set back, it would hold the message for ever.
    deadline = performance.now() + remaining;
    pending = setTimeout(() => end(), remaining);
  }

  return {
    /** null = no end of its own. */
    start(run: () => void, ms: number | null) {
      end = run;
      remaining = ms;
      arm();
    },
    pause() {
      if (pending === undefined) return;
      disarm();
      remaining = Math.max(0, deadline - performance.now());
    },
    /** Returns the time that is left. */
    resume(): number | null {
      if (pending === undefined) arm();
      return remaining;
    },
    stop() {
      disarm();
      remaining = null;
    },
    /** True on the first call only. */
    leave(): boolean {
      if (gone) return false;
      gone = true;
      disarm();
      return true;
    },
    get gone() {
      return gone;
    },
    /** True on the first call only. */
    settle(): boolean {
      if (settled) return false;
      settled = true;
      return true;
    },
  };
}
