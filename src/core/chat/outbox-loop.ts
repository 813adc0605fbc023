import type { Conditions, Outbox, Sender } from './outbox-queue';

export interface RetryLoop {
  /** Delivers at once, also when a retry was waiting. */
  now: () => Promise<void>;
  /** Delivers unless a retry waits: the new message then follows the failing one. */
  poke: () => void;
  pause: () => void;
  waiting: () => boolean;
}

interface LoopParts extends Conditions {
  outbox: Outbox;
  send: Sender;
  foreground: () => boolean;
}

/** Delivers the outbox while the phone is online and the app in use. */
export function createRetryLoop({ outbox, send, online, mayGo, foreground }: LoopParts): RetryLoop {
  let timer: ReturnType<typeof setTimeout> | null = null;

  const awake = () => online() && foreground();
  const flush = () => outbox.flush(send, { online, mayGo });

  function pause(): void {
    if (timer) clearTimeout(timer);
    timer = null;
  }

  async function now(): Promise<void> {
    pause();
    if (!awake()) return;
    let { retryInMs } = await flush();
    // A message may have come in as the queue ran dry, or the network back as a message failed for want of it.
    const left = outbox.all().some((item) => item.state === 'queued');
    if (retryInMs === null && left && awake()) ({ retryInMs } = await flush());
    if (retryInMs === null || !awake()) return;
    pause();
    timer = setTimeout(now, retryInMs);
  }

  return {
    now,
    poke: () => {
      if (!timer) void now();
    },
    pause,
    waiting: () => timer !== null,
  };
}
