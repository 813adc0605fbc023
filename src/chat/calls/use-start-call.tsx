import { useNavigation } from 'expo-router';
import { useState } from 'react';

import { askForCall, askForNone, joinCall, showCall, storeCall } from '@/core/chat/call-store';
import { callsApi } from '@/core/chat/calls-api';
import { refreshThread } from '@/core/chat/chat-api';
import { ApiError, isRefusal } from '@/core/errors';
import { accountCache } from '@/core/storage';
import type { Call } from '@/core/wire/calls';
import type { CallKind } from '@/core/wire/chat';
import { ask } from '@/shell/permissions/ask';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useSingleFlight } from '@/ui/use-single-flight';

import { useThreadScope } from '../thread/thread-scope';
import { ConsentSheet } from './ConsentSheet';

const NEEDS = { voice: ['microphone'], video: ['microphone', 'camera'] } as const;

async function mayUseDevices(kind: CallKind): Promise<boolean> {
  for (const device of NEEDS[kind]) if ((await ask(device, { explicit: true })) !== 'granted') return false;
  return true;
}

/** Where only the answer was lost, the other phone rings already, or has been answered. */
async function placeCall(threadId: string, kind: CallKind): Promise<Call> {
  const isOurs = (call: Call | null) => call?.threadId === threadId && call.direction === 'outgoing';
  askForCall(threadId);
  try {
    return await callsApi.start(threadId, kind);
  } catch (error) {
    const refused = isRefusal(error) && error.code !== 'call_in_progress';
    if (refused) askForNone();
    const call = refused ? null : await callsApi.current().catch(() => null);
    if (call && isOurs(call)) return call;
    throw error;
  }
}

/** A call from the open conversation: once it is unlocked, agreed to and permitted. Draw `consentSheet` once. */
export function useStartCall() {
  const navigation = useNavigation();
  const showError = useApiErrorToast();
  const { run } = useSingleFlight();
  const { threadId, detail, name, closed, state } = useThreadScope();
  const [awaitsConsent, setAwaitsConsent] = useState<CallKind | null>(null);
  const consentKey = `chat.callConsent.${threadId}`;

  async function place(kind: CallKind) {
    if (!(await mayUseDevices(kind)) || !navigation.isFocused()) return;
    const call = await placeCall(threadId, kind);
    storeCall(call);
    showCall(call.id);
    joinCall(call.id);
  }

  function refused(error: unknown) {
    if (!(error instanceof ApiError && error.code === 'video_locked')) return showError(error);
    state.setState({ note: { kind: 'video' } });
    void refreshThread(threadId);
  }

  function startCall(kind: CallKind) {
    if (!detail) return;
    if (kind === 'voice' && !detail.call.unlocked) state.setState({ note: { kind: 'voiceLock' } });
    else if (kind === 'video' && !detail.video.unlocked) state.setState({ note: { kind: 'video' } });
    else if (!accountCache.getBoolean(consentKey)) setAwaitsConsent(kind);
    else run(() => place(kind).catch(refused));
  }

  function consent() {
    if (!awaitsConsent) return;
    accountCache.set(consentKey, true);
    setAwaitsConsent(null);
    startCall(awaitsConsent);
  }

  const consentSheet = (
    <ConsentSheet
      open={awaitsConsent !== null && !closed}
      name={name}
      onClose={() => setAwaitsConsent(null)}
      onCall={consent}
    />
  );
  return { startCall, consentSheet };
}
