import { onlineManager } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { io, type Socket } from 'socket.io-client';

import { API_URL } from '@/platform/app-info';
import { appPhase, onAppPhase } from '@/platform/lifecycle';

import { allFallBehind, editHistory } from './chat/history-cache';
import { leaveEndedSession } from './http';
import { onMemberLeft } from './member';
import { queryClient } from './query-client';
import { keys } from './query-keys';
import { effectsOf, REALTIME_EVENTS, type ServerEvent } from './realtime-effects';
import { useSession } from './session';
import type { ClientEvents, ServerEvents } from './wire/realtime';

const HEARTBEAT_MS = 60_000;
/** A connection that was let in with an old token is closed by then. */
const SETTLED_AFTER_MS = 50;
/** On a slow line, or one that lets no such connection pass, what was missed doesn't wait any longer for it. */
const EXPECTED_WITHIN_MS = 3_000;
const ROUND_DELAYS_MS = [0, 5_000, 10_000, 20_000, 40_000, 60_000];
/** Read again once connected: it may have changed while nobody was listening. */
const TOLD_BY_EVENTS = [
  keys.chat.all,
  keys.calls.current,
  keys.verification.status,
  keys.support.all,
  keys.account.restriction,
  keys.points.today,
  keys.notifications.all,
];
/** The same, but not for the first connection: points may have been earned, and photos or a selfie reviewed. */
const TOLD_SINCE = [keys.points.all, keys.me];

let socket: Socket | null = null;
let wanted = false;
/** The token of the last attempt to connect. */
let offered: string | null = null;
let heartbeat: ReturnType<typeof setInterval> | undefined;
/** The connection was down meanwhile. At the start all is just being read: a prompt connection has missed nothing. */
let missed = false;
/** Rounds of a fresh token and a new connection since one last held. */
let rounds = 0;
let nextRound: ReturnType<typeof setTimeout> | undefined;
/** Names of those who need the connection in the background as well. */
const holders = new Set<string>();
/** The last connection came in time, so the next one is likely to. */
let reachable = false;
let patience: ReturnType<typeof setTimeout> | undefined;

// A member who comes back gets a new connection, which has all this read. Without one nothing has told of any change.
for (const queryKey of [...TOLD_BY_EVENTS, ...TOLD_SINCE])
  queryClient.setQueryDefaults(queryKey, { refetchOnWindowFocus: () => (reachable ? false : 'always') });
// Somebody may be ringing: a slow connection would take too long to tell.
queryClient.setQueryDefaults(keys.calls.current, { refetchOnWindowFocus: 'always' });

// The connection notices a lost network late, or not at all.
onlineManager.subscribe((online) => {
  if (!online) allFallBehind();
});

/** Made at first need and kept; it connects only when told. */
function connection(): Socket {
  if (socket) return socket;
  const made = io(API_URL.replace(/\/v1\/?$/, ''), {
    path: '/ws',
    transports: ['websocket'],
    auth: (give) => {
      offered = useSession.getState().accessToken;
      give({ token: offered ?? '' });
    },
    reconnectionDelay: 1_000,
    reconnectionDelayMax: 15_000,
    autoConnect: false,
  });
  // Before any screen's own listener, so that it finds the data already changed.
  for (const event of REALTIME_EVENTS) made.on(event, (payload) => applyEffects(event, payload));
  made.on('connect', () => {
    startHeartbeat();
    setTimeout(() => {
      if (!isLive()) return;
      reachable = true;
      catchUp();
    }, SETTLED_AFTER_MS);
  });
  made.on('disconnect', (reason) => {
    clearInterval(heartbeat);
    allFallBehind();
    missed = true;
    if (reason === 'io server disconnect') planRound();
  });
  made.on('connect_error', () => {
    // Not active: the service refused, and the client won't try again by itself.
    if (!made.active) planRound();
  });
  return (socket = made);
}

function catchUp(): void {
  allFallBehind();
  for (const queryKey of TOLD_BY_EVENTS) queryClient.hearOf(queryKey);
  if (missed) for (const queryKey of TOLD_SINCE) queryClient.hearOf(queryKey);
}

function applyEffects<Event extends ServerEvent>(event: Event, payload: ServerEvents[Event]): void {
  const { set = [], history, invalidate } = effectsOf(event, payload);
  if (history) editHistory(...history);
  for (const [queryKey, data] of set) {
    // A read that is under way may tell of the time before the event.
    void queryClient.cancelQueries({ queryKey, exact: true });
    queryClient.setQueryData(queryKey, data);
  }
  for (const queryKey of invalidate) queryClient.hearOf(queryKey);
}

function startHeartbeat(): void {
  clearInterval(heartbeat);
  heartbeat = setInterval(() => {
    rounds = 0;
    emitRealtime('heartbeat', {});
  }, HEARTBEAT_MS);
}

function planRound(): void {
  clearTimeout(nextRound);
  if (!wanted) return;
  const delay = ROUND_DELAYS_MS[Math.min(rounds, ROUND_DELAYS_MS.length - 1)];
  rounds++;
  nextRound = setTimeout(reconnectWithFreshToken, delay);
}

async function reconnectWithFreshToken(): Promise<void> {
  const { accessToken, refresh } = useSession.getState();
  // A request may have renewed it meanwhile; another renewal would take the token from under that request.
  let renewed = accessToken !== null && accessToken !== offered;
  try {
    renewed ||= await refresh();
  } catch {
    return planRound();
  }
  if (!renewed) leaveEndedSession();
  else if (wanted) connectRealtime();
}

export function connectRealtime(): void {
  wanted = true;
  clearTimeout(nextRound);
  // Active: connected, or about to be; a second call meanwhile would make the service hang up.
  if (!connection().active) connection().connect();

  clearTimeout(patience);
  patience = setTimeout(() => {
    if (isLive()) return;
    missed = true;
    if (reachable) catchUp();
    reachable = false;
  }, EXPECTED_WITHIN_MS);
}

export function disconnectRealtime(): void {
  wanted = false;
  rounds = 0;
  clearTimeout(nextRound);
  clearTimeout(patience);
  clearInterval(heartbeat);
  allFallBehind();
  socket?.disconnect();
}

/** Events can come. A network may let requests pass and no live connection. */
export const isLive = (): boolean => socket?.connected === true;

function watchLive(onChange: () => void): () => void {
  const target = connection();
  target.on('connect', onChange).on('disconnect', onChange);
  return () => void target.off('connect', onChange).off('disconnect', onChange);
}
export const useLive = (): boolean => useSyncExternalStore(watchLive, isLive, isLive);

/** Keeps the connection up in the background, for a call. */
export function holdRealtime(name: string, on: boolean): void {
  if (on) holders.add(name);
  else if (holders.delete(name) && !holders.size && appPhase() === 'background') disconnectRealtime();
}

/** While disconnected the client keeps what is sent until the connection is back. */
export function emitRealtime<Event extends keyof ClientEvents>(
  event: Event,
  payload: ClientEvents[Event],
): void {
  socket?.emit(event, payload);
}

// What the client keeps would go out in the next member's name.
onMemberLeft(() => socket?.sendBuffer.splice(0));

/** Connected while a member is signed in and uses the app. */
export function useRealtimeConnection(): void {
  const mayConnect = useSession((session) => session.status === 'signedIn' && session.accessToken !== null);

  useEffect(() => {
    if (!mayConnect) return;
    if (appPhase() === 'active') connectRealtime();
    const stop = onAppPhase((phase) => {
      if (phase === 'active') connectRealtime();
      if (phase === 'background' && !holders.size) disconnectRealtime();
    });
    return () => {
      stop();
      disconnectRealtime();
    };
  }, [mayConnect]);
}

/** Calls the latest handler for every event of that name while the screen is mounted. */
export function useRealtimeEvent<Event extends ServerEvent>(
  event: Event,
  handler: (payload: ServerEvents[Event]) => void,
): void {
  const onEvent = useEffectEvent(handler);

  useEffect(() => {
    const target = connection();
    const name: string = event;
    const listener = (payload: ServerEvents[Event]) => onEvent(payload);
    target.on(name, listener);
    return () => void target.off(name, listener);
  }, [event]);
}
