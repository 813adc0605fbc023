import { API_URL } from '@/platform/app-info';

import { deviceHeaders } from './device';
import { ApiError, isRestriction, NetworkError, OutlivedError } from './errors';
import { exchange, isSuccess, readAnswer, type Answer } from './exchange';
import { leadsElsewhere } from './path';
import { currentLang } from './prefs';
import { presenceHeader } from './presence';
import { sessionNumber, useSession } from './session';
import { goRestricted, goToStart, raiseGate, useSystem, type SystemGate } from './system';

export type Method = 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE';
export type Query = Record<string, string | number | boolean | null | undefined>;

export interface RequestOptions {
  /** Sends the bearer token and renews it on a 401; true by default. */
  auth?: boolean;
  /** Empty values are left out. */
  query?: Query;
  headers?: Record<string, string>;
  body?: unknown;
  form?: FormData;
  timeoutMs?: number;
  signal?: AbortSignal;
  /** Uploads of a form only; a fraction from 0 to 1. */
  onUploadProgress?: (fraction: number) => void;
}

export interface HttpConfig {
  baseUrl: string;
  headers: () => Record<string, string>;
  token: () => string | null;
  /** Tells sessions apart: an answer to a request of an earlier one is dropped. */
  session?: () => unknown;
  /** True when a new token is in place, false when there is none to be had. */
  refresh: () => Promise<boolean>;
  onGate: (gate: SystemGate) => void;
  onRestricted?: () => void;
  /** A 401, and no new token to be had. */
  onSessionEnded: () => void;
  timeoutMs?: number;
}

export function createHttp(config: HttpConfig) {
  let renewal: Promise<boolean> | null = null;

  /** Every 401 that comes in meanwhile waits for the same renewal. */
  const renew = (): Promise<boolean> =>
    (renewal ??= config.refresh().finally(() => {
      renewal = null;
    }));

  function send(method: Method, path: string, options: RequestOptions, token: string | null) {
    const { form, body, onUploadProgress, timeoutMs = config.timeoutMs, signal } = options;
    const headers: Record<string, string> = {
      Accept: 'application/json',
      ...config.headers(),
      ...options.headers,
    };
    if (!form && body !== undefined) headers['Content-Type'] = 'application/json';
    if (token) headers.Authorization = `Bearer ${token}`;
    return exchange(
      config.baseUrl + withQuery(path, options.query),
      { method, headers, body: form ?? JSON.stringify(body), onUploadProgress },
      { timeoutMs, signal },
    );
  }

  async function sendRenewing(method: Method, path: string, options: RequestOptions): Promise<Answer> {
    const session = config.session?.();
    const sendWith = (token: string | null) =>
      send(method, path, options, token).finally(() => {
        if (session !== config.session?.() && !options.signal?.aborted) throw new OutlivedError();
      });

    const token = config.token();
    const first = await sendWith(token);
    if (first.status !== 401) return first;

    const current = config.token();
    const renewed = (current && current !== token) || (await renew());
    // A fresh token that is refused again is this request's own error: the sign-in has just proved good.
    if (renewed) return sendWith(config.token());
    config.onSessionEnded();
    return first;
  }

  /** What the service answers; null when that is nothing. */
  async function ask(method: Method, path: string, options: RequestOptions = {}): Promise<unknown> {
    if (leadsElsewhere(path)) throw new ApiError(404, { code: 'not_found' });
    const { auth = true } = options;
    const answer = await (auth ? sendRenewing(method, path, options) : send(method, path, options, null));
    const said = readAnswer(answer);
    if (isSuccess(answer.status)) return said;

    const error = new ApiError(answer.status, said ?? {});
    raiseGates(error);
    throw error;
  }

  async function request<T extends object>(
    method: Method,
    path: string,
    options?: RequestOptions,
  ): Promise<T> {
    const record = recordIn<T>(await ask(method, path, options));
    if (record === null) throw new NetworkError('offline', new Error('An empty answer in place of a record'));
    return record;
  }

  function raiseGates(error: ApiError) {
    const { status, code, retryAfterSec } = error;
    if (status === 503 && code === 'maintenance') config.onGate({ kind: 'maintenance', retryAfterSec });
    if (status === 426) config.onGate({ kind: 'update' });
    if (isRestriction(error)) config.onRestricted?.();
  }

  return {
    // These five read a record: an empty answer is none, and fails like a lost one.
    get: <T extends object>(path: string, options?: RequestOptions) => request<T>('GET', path, options),
    post: <T extends object>(path: string, body?: unknown, options?: RequestOptions) =>
      request<T>('POST', path, { ...options, body }),
    patch: <T extends object>(path: string, body?: unknown, options?: RequestOptions) =>
      request<T>('PATCH', path, { ...options, body }),
    put: <T extends object>(path: string, body?: unknown, options?: RequestOptions) =>
      request<T>('PUT', path, { ...options, body }),
    delete: <T extends object>(path: string, options?: RequestOptions) => request<T>('DELETE', path, options),

    /** Reads a record that there may not be. */
    find: async <T extends object>(path: string, options?: RequestOptions) =>
      recordIn<T>(await ask('GET', path, options)),

    /** For a request whose answer holds nothing to read: any JSON will do. */
    async tell(method: Method, path: string, body?: unknown, options?: RequestOptions): Promise<void> {
      await ask(method, path, { ...options, body });
    },
  };
}

function recordIn<T extends object>(said: unknown): T | null {
  if (typeof said !== 'object') throw new NetworkError('offline', new Error('No record in the answer'));
  return said as T | null;
}

function withQuery(path: string, query: Query = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`);
  if (!pairs.length) return path;
  return path + (path.includes('?') ? '&' : '?') + pairs.join('&');
}

/** After a renewal that gave no token. */
export function leaveEndedSession(): void {
  const { status, lastRefusal } = useSession.getState();
  if (lastRefusal === 'refused') useSystem.getState().endSession();
  else if (status === 'signedIn' || lastRefusal === 'noToken') goToStart();
}

export const http = createHttp({
  baseUrl: API_URL,
  headers: () => ({ ...deviceHeaders(currentLang()), ...presenceHeader() }),
  token: () => useSession.getState().accessToken,
  session: sessionNumber,
  refresh: () => useSession.getState().refresh(),
  onGate: raiseGate,
  onRestricted: goRestricted,
  onSessionEnded: leaveEndedSession,
});
