import { queryOptions } from '@tanstack/react-query';
import { router } from 'expo-router';
import { create } from 'zustand';

import { laterCall, ringsHere } from './call-record';
import { onMemberLeft } from '../member';
import { msSince } from '../ms-since';
import { queryClient } from '../query-client';
import { keys } from '../query-keys';
import { accountCache } from '../storage';
import type { Call } from '../wire/calls';
import type { CallEndReason } from '../wire/chat';

import { callsApi } from './calls-api';

const JOINED = 'chat.callJoined';
/** As long as the other phone may ring. */
const ASKED_MS = 60_000;

interface CallStore {
  /** The call that the service has last named as running. */
  current: string | null;
  /** The call that was placed or answered on this phone; it outlives the app's end. */
  joined: string | null;
  /** The call whose screen is open or on its way. */
  shown: string | null;
  /** That call waits for the member's answer. */
  ringing: boolean;
}

export const useCallStore = create<CallStore>(() => ({
  current: null,
  joined: accountCache.getString(JOINED) ?? null,
  shown: null,
  ringing: false,
}));

/** Where this phone has asked for a call that no answer has named yet. */
let asked: { threadId: string; at: number } | null = null;

export const askForCall = (threadId: string): void => void (asked = { threadId, at: Date.now() });
export const askForNone = (): void => void (asked = null);

onMemberLeft(() => {
  askForNone();
  useCallStore.setState({ current: null, joined: null });
});

/** A member has one call at a time: the one before is over, even if its end was never heard of. */
export function noteCurrent(id: string | null): void {
  const before = useCallStore.getState().current;
  if (before !== null && before !== id) markEnded(before);
  useCallStore.setState({ current: id });
}

export function joinCall(id: string): void {
  askForNone();
  // A late answer must not end the call that runs by now.
  if (knownCall(id)?.state === 'ended') return;
  accountCache.set(JOINED, id);
  useCallStore.setState({ joined: id });
  noteCurrent(id);
}

const isAsked = ({ threadId, direction }: Call) =>
  asked?.threadId === threadId && msSince(asked.at) < ASKED_MS && direction === 'outgoing';

/** What an event tells of a call: one that this phone has asked for is joined, one that rings here comes up. */
export function hearOfCall(id: string): void {
  // A late event tells of a time that is over: what is known goes before it.
  const call = knownCall(id);
  if (call && isAsked(call)) joinCall(id);
  else if (call && ringsHere(call)) noteCurrent(id);
}

export function showCall(id: string): void {
  if (useCallStore.getState().shown === id) return;
  useCallStore.setState({ shown: id });
  router.push({ pathname: '/call/[id]', params: { id } });
}

/** Down to its screen, from whatever the member has opened above it. */
export function backToCall(): void {
  const id = useCallStore.getState().shown;
  if (id !== null) router.dismissTo({ pathname: '/call/[id]', params: { id } });
}

export const knownCall = (id: string) => queryClient.getQueryData<Call | null>(keys.calls.call(id));

export function storeCall(call: Call): void {
  queryClient.setQueryData(keys.calls.call(call.id), laterCall(knownCall(call.id), call));
}

/** Ends it on this phone, whatever the service knows yet. */
export function markEnded(id: string, endReason: CallEndReason | null = null): void {
  const call = knownCall(id);
  if (call?.state === 'ended') return;
  queryClient.setQueryData(keys.calls.call(id), call ? { ...call, state: 'ended', endReason } : null);
}

/** Catches up with the events that were missed. */
async function readCurrent(signal: AbortSignal): Promise<Call | null> {
  const before = useCallStore.getState().current;
  const call = await callsApi.current(signal);
  const { current, joined } = useCallStore.getState();
  if (call) {
    // The hang-up never reached the service.
    if (joined === call.id && knownCall(call.id)?.state === 'ended') callsApi.end(call.id).catch(() => {});
    storeCall(call);
  }
  // A call that began while the answer was on its way is newer than the answer.
  if (current === before) noteCurrent(call?.id ?? null);
  if (call && isAsked(call)) joinCall(call.id);
  return call;
}

/** Read again at every return to the app and with every new connection. */
export const currentCallQuery = queryOptions({
  queryKey: keys.calls.current,
  queryFn: ({ signal }) => readCurrent(signal),
  staleTime: 0,
});

/** Null: there is no such call. */
export const callQuery = (id: string) =>
  queryOptions({
    queryKey: keys.calls.call(id),
    async queryFn({ signal }) {
      await readCurrent(signal);
      return knownCall(id) ?? null;
    },
    staleTime: Infinity,
    networkMode: 'always',
  });

export const callConfigQuery = queryOptions({
  queryKey: keys.calls.config,
  queryFn: callsApi.config,
  staleTime: 1_800_000,
});
