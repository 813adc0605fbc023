import { NetworkError } from './errors';
import { setServiceClock } from './service-clock';
import { xhrSend, type Incoming, type OutgoingRequest } from './xhr-send';

const REQUEST_LIMIT_MS = 15_000;

export interface Answer {
  status: number;
  text: string;
}

interface Limits {
  timeoutMs?: number;
  /** The caller's cancellation; its error reaches the caller unchanged. */
  signal?: AbortSignal;
}

/**
 * The phone's own fetch takes an answer that was cut off for a whole one; the browser's tells nothing
 * of an upload's progress.
 */
const send = (url: string, request: OutgoingRequest): Promise<Incoming> =>
  process.env.EXPO_OS === 'web' && !(request.body instanceof FormData)
    ? fetch(url, request)
    : xhrSend(url, request);

/** One request and its whole answer: limit and cancellation hold until the last byte is read. */
export async function exchange(
  url: string,
  request: Omit<OutgoingRequest, 'signal'>,
  { timeoutMs = REQUEST_LIMIT_MS, signal }: Limits = {},
): Promise<Answer> {
  const control = new AbortController();
  const abort = () => control.abort();
  let late = false;
  const askedAt = Date.now();
  const timer = setTimeout(() => {
    late = true;
    abort();
  }, timeoutMs);
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  try {
    const incoming = await send(url, { ...request, signal: control.signal });
    // What anybody may read can come out of a cache, with the date on which it was put there.
    if (request.headers.Authorization) setServiceClock(incoming.headers.get('date'), askedAt);
    return { status: incoming.status, text: await incoming.text() };
  } catch (error) {
    if (signal?.aborted) throw error;
    throw new NetworkError(late ? 'timeout' : 'offline', error);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}

/** The one refusal that needs no code. */
const UPDATE_REQUIRED = 426;

export const hasCode = (body: unknown): boolean =>
  typeof (body as { code?: unknown } | null | undefined)?.code === 'string';

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;

/** Nothing for an empty or broken text. */
export function parseAnswer(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * What the service says with this answer; null when that is nothing. A page that a filter or a proxy puts in its
 * place is no answer, nor is a refusal without the service's own code.
 */
export function readAnswer({ status, text }: Answer): unknown {
  const said = text.trim() ? parseAnswer(text) : null;
  if (isSuccess(status) ? said !== undefined : status >= 500 || status === UPDATE_REQUIRED || hasCode(said)) {
    return said ?? null;
  }
  throw new NetworkError('offline', new Error(`A foreign answer with status ${status}`));
}
