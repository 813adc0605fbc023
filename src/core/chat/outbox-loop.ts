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
  let running: Promise<void> | null = null;
  /** Asked while it ran: something may have come in as the queue ran dry, or the network as a message failed for want of it. */
  let again = false;

  const awake = () => online() && foreground();

  function pause(): void {
    if (timer) clearTimeout(timer);
    timer = null;
  }

  async function run(): Promise<void> {
    let retryInMs: number | null;
    do {
      again = false;
      ({ retryInMs } = await outbox.deliver(send, { online, mayGo }));
    } while (retryInMs === null && again && awake());
    // In one go: whoever asks in between would be overheard, or cut the wait short.
    running = null;
    if (retryInMs !== null && awake()) timer = setTimeout(now, retryInMs);
  }

  async function now(): Promise<void> {
    pause();
    again = true;
    if (awake()) await (running ??= run());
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
