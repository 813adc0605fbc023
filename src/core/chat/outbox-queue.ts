import { isRefusal } from '../errors';
import { serviceNow } from '../service-clock';

export const UNSENT = 'unsent';

const MAX_TRIES = 8;
const RETRY_DELAYS_MS = [2_000, 5_000, 15_000, 30_000];
const RETRY_EVERY_MS = 60_000;

/** A voice note or a photo that lies on this phone. */
export type Media = { uri: string } & (
  | { kind: 'voice'; durationSec: number; waveform: number[] }
  | { kind: 'image'; width: number; height: number; caption?: string }
);

export interface OutboxItem {
  /** The message's client id: the service takes a message of the same id once. */
  id: string;
  threadId: string;
  /** Empty beside a voice note or a photo. */
  body: string;
  media?: Media;
  /** The member sends it although its tone was questioned. */
  confirmTone?: true;
  createdAt: number;
  state: 'queued' | 'failed';
  /** The service's code, or UNSENT after the last try. */
  error?: string;
  /** Passing failures so far. */
  tries?: number;
}

/** A voice note or a photo in the outbox. */
export type PendingMedia = OutboxItem & { media: Media };

export const isPendingMedia = (item: OutboxItem): item is PendingMedia => item.media !== undefined;

export type NewMessage = Pick<OutboxItem, 'id' | 'threadId' | 'body' | 'media' | 'confirmTone'> & {
  createdAt?: number;
};

/** Resolves once the service has the message. */
export type Sender = (item: OutboxItem) => Promise<unknown>;

export interface Conditions {
  online: () => boolean;
  /** False for what another queue delivers, and for what may be another member's. */
  mayGo: (item: OutboxItem) => boolean;
}

export interface Flushed {
  /** Null: nothing waits, or the phone is offline. */
  retryInMs: number | null;
}

interface SendError {
  code?: unknown;
  retryAfterSec?: unknown;
}

export type Outbox = ReturnType<typeof createOutbox>;

function retryDelay(tries: number, retryAfterSec: unknown): number {
  const own = RETRY_DELAYS_MS[Math.max(0, tries - 1)] ?? RETRY_EVERY_MS;
  return typeof retryAfterSec === 'number' ? Math.max(own, retryAfterSec * 1000) : own;
}

function parseItems(text: string | undefined): OutboxItem[] {
  try {
    const stored: unknown = JSON.parse(text ?? '');
    return Array.isArray(stored) ? stored : [];
  } catch {
    return [];
  }
}

/** Messages on their way, oldest first; they outlive a restart. */
export function createOutbox(store: { read: () => string | undefined; write: (text: string) => void }) {
  let items = parseItems(store.read());
  const listeners = new Set<() => void>();

  const save = () => store.write(JSON.stringify(items));

  function change(next: OutboxItem[]): void {
    items = next;
    save();
    for (const listener of listeners) listener();
  }

  const find = (id: string) => items.find((item) => item.id === id);

  /** Leaves the list as it is when no item changes. */
  function edit(concerned: (item: OutboxItem) => boolean, edited: (item: OutboxItem) => OutboxItem): void {
    if (items.some(concerned)) change(items.map((item) => (concerned(item) ? edited(item) : item)));
  }

  const fail = (id: string, error: string | undefined, tries?: number) =>
    edit(
      (item) => item.id === id,
      (item) => ({ ...item, state: 'failed', error, tries: tries ?? item.tries }),
    );

  const remove = (id: string) => {
    if (find(id)) change(items.filter((item) => item.id !== id));
  };

  /** In a conversation nothing passes what was written before it and is still on its way. */
  function isNext({ id, threadId }: OutboxItem): boolean {
    return items.find((item) => item.threadId === threadId && item.state === 'queued')?.id === id;
  }

  /** One message at a time over all conversations; a passing failure holds back those behind it. */
  async function deliver(send: Sender, { online, mayGo }: Conditions): Promise<Flushed> {
    for (;;) {
      const next = items.find((item) => isNext(item) && mayGo(item));
      if (!next) return { retryInMs: null };
      try {
        await send(next);
        remove(next.id);
      } catch (error) {
        const item = find(next.id);
        if (item?.state !== 'queued') continue;
        const { code, retryAfterSec } = (error ?? {}) as SendError;
        if (isRefusal(error)) {
          fail(item.id, typeof code === 'string' ? code : undefined);
          continue;
        }
        // Not for want of trying: the network has gone, or the member.
        if (!online() || !mayGo(item)) return { retryInMs: null };
        const tries = (item.tries ?? 0) + 1;
        if (tries >= MAX_TRIES) {
          fail(item.id, UNSENT, tries);
          continue;
        }
        edit(
          (other) => other.id === item.id,
          (other) => ({ ...other, tries }),
        );
        return { retryInMs: retryDelay(tries, retryAfterSec) };
      }
    }
  }

  return {
    /** The same list until the next change. */
    all: () => items,

    find,

    forThread: (threadId: string) => items.filter((item) => item.threadId === threadId),

    enqueue(message: NewMessage): OutboxItem {
      const item: OutboxItem = { ...message, createdAt: message.createdAt ?? serviceNow(), state: 'queued' };
      change([...items.filter(({ id }) => id !== item.id), item]);
      return item;
    },

    /** Back in the queue at its old place. */
    requeue: (id: string) =>
      edit(
        (item) => item.id === id,
        ({ error: _error, tries: _tries, ...item }) => ({ ...item, state: 'queued' }),
      ),

    remove,

    /** The service's own copy has arrived. */
    settle: remove,

    failThread: (threadId: string, error: string) =>
      edit(
        (item) => item.threadId === threadId && item.state === 'queued',
        (item) => ({ ...item, state: 'failed', error }),
      ),

    /** An outage of the network uses up no tries. */
    resetTries: () =>
      edit(
        (item) => item.state === 'queued' && item.tries !== undefined,
        ({ tries: _tries, ...item }) => item,
      ),

    /** Where its file lies now. */
    relocate: (id: string, uri: string) =>
      edit(
        (item) => item.id === id && item.media !== undefined,
        (item) => ({ ...item, media: item.media && { ...item.media, uri } }),
      ),

    save,

    /** Leaves only what is named. */
    keepOnly: (kept: (item: OutboxItem) => boolean) => change(items.filter(kept)),

    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },

    deliver,
  };
}
