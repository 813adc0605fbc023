import { create } from 'zustand';

import { onAppPhase } from '@/platform/lifecycle';
import { secureStore } from '@/platform/storage/secure-store';
import { takingTurns } from '@/platform/taking-turns';

import { backoff } from './backoff';
import { deviceHeaders } from './device';
import { mayPassLater, NetworkError, TokenRefusedError } from './errors';
import { hasCode, isSuccess, parseAnswer } from './exchange';
import { unnameMember, forgetMember, memberLeft, recallMember } from './member';
import { postPlain } from './post-plain';
import { currentLang } from './prefs';
import { accountCache, devicePrefs, readJSON, writeJSON } from './storage';
import { useSystem } from './system';

const SECRET = 'quorel.refreshToken';
const REMEMBERED = 'account.remembered';
const FAREWELL_LIMIT_MS = 4_000;
const STORE_AGAIN_MS = 500;

export interface TokenSet {
  accessToken: string;
  refreshToken: string;
  expiresInSec: number;
}

interface SessionState {
  /** "unknown" until the start-up restore has decided. */
  status: 'unknown' | 'signedIn' | 'signedOut';
  accessToken: string | null;
  /** Why the last refresh gave no token. */
  lastRefusal: 'none' | 'noToken' | 'refused';
}

interface Session extends SessionState {
  signIn: (tokens: TokenSet) => Promise<void>;
  /** False when there is no token to be had; rejects when the service gave no verdict. */
  refresh: () => Promise<boolean>;
  restore: () => Promise<void>;
  signOut: () => Promise<void>;
}

const signedOut = (lastRefusal: SessionState['lastRefusal']): SessionState => ({
  status: 'signedOut',
  accessToken: null,
  lastRefusal,
});

const signedIn = (tokens: TokenSet): SessionState => ({
  status: 'signedIn',
  accessToken: tokens.accessToken,
  lastRefusal: 'none',
});

// Counts sign-ins and departures. Work begun under an earlier number has no say any more.
let session = 0;
let refreshing: Promise<boolean> | null = null;

export const sessionNumber = (): number => session;

/** The secure store is slow: accesses wait their turn, so that the last one wins. */
const inTurn = takingTurns();

const noVerdict = (cause?: unknown) => new NetworkError('offline', cause);

/** A renewed token that the secure store would not take: the one stored before it is worth nothing any more. */
let unstored: string | null = null;

const storedToken = () => inTurn(async () => unstored ?? secureStore.get(SECRET));

const replaceToken = (token: string) =>
  inTurn(async () => {
    unstored = token;
    await storeToken(token);
  });

/** Until it is stored, a restart would sign the member out. */
async function storeToken(token: string, inVain = 0): Promise<void> {
  if (unstored !== token) return;
  try {
    await secureStore.set(SECRET, token);
    unstored = null;
  } catch {
    setTimeout(() => void inTurn(() => storeToken(token, inVain + 1)), backoff(inVain + 1, STORE_AGAIN_MS));
  }
}

/** The token that was stored. A store that fails must not keep the member signed in. */
const takeToken = () =>
  inTurn(async () => {
    const token = unstored ?? (await secureStore.get(SECRET).catch(() => null));
    unstored = null;
    await secureStore.remove(SECRET).catch(() => {});
    return token;
  });

const post = (path: string, refreshToken: string) =>
  postPlain(path, { refreshToken }, { Accept: 'application/json', ...deviceHeaders(currentLang()) });

const revoke = (refreshToken: string): void => {
  post('/auth/revoke', refreshToken).catch(() => {});
};

const isTokenSet = (value: unknown): value is TokenSet => {
  const { accessToken, refreshToken } = (value ?? {}) as Partial<TokenSet>;
  return Boolean(accessToken && refreshToken);
};

/** Only a refusal with a code is the service's own word; the rest comes from limits, outages, proxies. */
const refusesToken = (status: number, body: unknown): boolean =>
  !mayPassLater(status) && !isSuccess(status) && hasCode(body);

export const useSession = create<Session>(() => ({
  status: 'unknown',
  accessToken: null,
  lastRefusal: 'none',
  signIn,
  refresh,
  restore,
  signOut,
}));

useSession.subscribe((now, before) => {
  if (before.status === 'signedIn' && now.status !== 'signedIn') memberLeft();
  if (before.status === 'unknown' && now.status === 'signedIn') recallMember();
});

export const useSignedIn = (): boolean => useSession((s) => s.status === 'signedIn');

const apply = (change: Partial<SessionState>): void => useSession.setState(change);

async function signIn(tokens: TokenSet): Promise<void> {
  const own = ++session;
  unnameMember();
  await inTurn(() => secureStore.set(SECRET, tokens.refreshToken));
  unstored = null;
  if (own === session) apply(signedIn(tokens));
}

function refresh(): Promise<boolean> {
  return (refreshing ??= renew().finally(() => {
    refreshing = null;
  }));
}

async function renew(): Promise<boolean> {
  const own = session;
  const refreshToken = await storedToken();
  if (own !== session) throw noVerdict();
  if (!refreshToken) {
    apply(signedOut('noToken'));
    return false;
  }

  const answer = await post('/auth/refresh', refreshToken).catch((error: unknown) => {
    throw noVerdict(error);
  });
  const body = parseAnswer(answer.text);
  if (isSuccess(answer.status) && isTokenSet(body)) {
    if (own === session) await replaceToken(body.refreshToken);
    if (own === session) {
      apply(signedIn(body));
      return true;
    }
    revoke(body.refreshToken);
  } else if (own === session && refusesToken(answer.status, body)) {
    if (waysOut) {
      refusedOnWayOut = own;
      throw new TokenRefusedError();
    }
    await leave('refused');
    return false;
  }
  throw noVerdict();
}

async function restore(): Promise<void> {
  try {
    await refresh();
  } catch {
    const token = await storedToken().catch(() => null);
    if (useSession.getState().status === 'unknown') apply({ status: token ? 'signedIn' : 'signedOut' });
  }
}

let restored: Promise<void> | null = null;

/** Once for the life of the process, however many ask. */
export const restoreSession = (): Promise<void> => (restored ??= restore());

let waysOut = 0;
/** The session whose token was refused then. */
let refusedOnWayOut: number | null = null;

/**
 * Runs what ends the sign-in. The service may end its tokens before the app has left: that is no reason to ask for a
 * new sign-in, which would even call a deletion off. Only a member who stays after all is asked.
 */
export async function onWayOut<T>(leaving: () => Promise<T>): Promise<T> {
  waysOut++;
  try {
    return await leaving();
  } finally {
    waysOut--;
    if (!waysOut && refusedOnWayOut === session) {
      await leave('refused');
      useSystem.getState().endSession();
    }
  }
}

function signOut(): Promise<void> {
  return onWayOut(async () => {
    await farewells();
    devicePrefs.remove(REMEMBERED);
    const token = await leave('none');
    if (token) revoke(token);
  });
}

/** For an account that the service has deleted: nobody is left to tell. */
export async function forgetDeletedAccount(): Promise<void> {
  devicePrefs.remove(REMEMBERED);
  await leave('none');
}

/** Gives the refresh token that was stored. */
async function leave(reason: SessionState['lastRefusal']): Promise<string | null> {
  const own = ++session;
  const token = await takeToken();
  if (own === session) {
    accountCache.clearAll();
    apply(signedOut(reason));
    if (reason === 'none') forgetMember();
  }
  return token;
}

type SignOutListener = () => unknown;

const signOutListeners = new Set<SignOutListener>();

/** Runs at sign-out while the token is still valid. */
export function addSignOutListener(listener: SignOutListener): () => void {
  signOutListeners.add(listener);
  return () => void signOutListeners.delete(listener);
}

async function farewells(): Promise<void> {
  const all = Promise.allSettled([...signOutListeners].map(async (listener) => listener()));
  let timer: ReturnType<typeof setTimeout> | undefined;
  let unwatch = () => {};
  const limit = new Promise<void>((resolve) => {
    timer = setTimeout(() => resolve(), FAREWELL_LIMIT_MS);
    // No timer runs in the background, and an app that is ended there would start signed in.
    unwatch = onAppPhase((phase) => phase === 'background' && resolve());
  });
  await Promise.race([all, limit]);
  clearTimeout(timer);
  unwatch();
}

/** Lets the app greet a returning member until they sign out. */
export interface RememberedAccount {
  firstName: string | null;
  maskedPhone: string | null;
  /** Tells whether the next to sign in is the same member. */
  national?: string;
}

export const rememberedAccount = (): RememberedAccount | null =>
  readJSON<RememberedAccount | null>(devicePrefs, REMEMBERED, null);

export const rememberAccount = (change: Partial<RememberedAccount>): void =>
  writeJSON(devicePrefs, REMEMBERED, {
    firstName: null,
    maskedPhone: null,
    ...rememberedAccount(),
    ...change,
  });
