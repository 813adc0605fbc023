import { NetworkError } from './errors';

export const REQUEST_LIMIT_MS = 15_000;

/** What a transport gives once the head of the answer is there. */
export type Incoming = Pick<Response, 'status' | 'text'>;

export interface Answer {
  status: number;
  text: string;
}

export interface Limits {
  timeoutMs?: number;
  /** The caller's cancellation; its error reaches the caller unchanged. */
  signal?: AbortSignal;
}

/** One request and its whole answer: limit and cancellation hold until the last byte is read. */
export async function exchange(
  transport: (signal: AbortSignal) => Promise<Incoming>,
  { timeoutMs = REQUEST_LIMIT_MS, signal }: Limits = {},
): Promise<Answer> {
  const control = new AbortController();
  const abort = () => control.abort();
  let late = false;
  const timer = setTimeout(() => {
    late = true;
    abort();
  }, timeoutMs);
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  try {
    const incoming = await transport(control.signal);
    return { status: incoming.status, text: await incoming.text() };
  } catch (error) {
    if (signal?.aborted) throw error;
    throw new NetworkError(late ? 'timeout' : 'offline', error);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;

/** Nothing for an empty or broken text. */
export function parseAnswer(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}
