export type EventProps = Record<string, unknown>;

export interface UsageEvent {
  name: string;
  /** ISO-8601 with milliseconds. */
  at: string;
  props?: EventProps;
}

interface TrackerParts {
  send: (events: UsageEvent[]) => Promise<unknown>;
  maxBatch?: number;
  flushAt?: number;
  maxQueue?: number;
}

/** A queue in memory, sent in batches, one after the other. */
export function createTracker({ send, maxBatch = 50, flushAt = 20, maxQueue = 200 }: TrackerParts) {
  let queue: UsageEvent[] = [];
  let flushing: Promise<void> | null = null;

  async function sendAll(): Promise<void> {
    while (queue.length) {
      const batch = queue.splice(0, maxBatch);
      try {
        await send(batch);
      } catch {
        // Dropped on purpose.
      }
    }
  }

  const flush = (): Promise<void> =>
    (flushing ??= sendAll().finally(() => {
      flushing = null;
    }));

  return {
    track(name: string, props: EventProps = {}): void {
      const known = Object.entries(props).filter(([, value]) => value !== undefined);
      const event: UsageEvent = { name, at: new Date().toISOString() };
      if (known.length) event.props = Object.fromEntries(known);
      queue.push(event);
      if (queue.length > maxQueue) queue.splice(0, queue.length - maxQueue);
      if (queue.length >= flushAt) void flush();
    },

    flush,

    drop(name: string): void {
      queue = queue.filter((event) => event.name !== name);
    },
  };
}
