import { createStore } from 'zustand';

import { backoff } from '@/core/backoff';
import { callConfigQuery } from '@/core/chat/call-store';
import { queryClient } from '@/core/query-client';
import { emitRealtime } from '@/core/realtime';
import type { CallConfig, CallSignal } from '@/core/wire/calls';
import { createPeer, type Peer, type Withheld } from '@/platform/media/peer';
import type { Stream } from '@/platform/media/webrtc';

const CONNECT_LIMIT_MS = 20_000;
const FIRST_MENDING_MS = 3_000;
const LONGEST_MENDING_MS = 20_000;

interface LinkState extends Withheld {
  /** It stays so when the link breaks later. */
  connected: boolean;
  local: Stream | null;
  remote: Stream | null;
  remoteCameraOff: boolean;
}

interface Opening {
  caller: boolean;
  video: boolean;
  /** No connection came in time. */
  onFailed: () => void;
}

/** The sound and picture of one call, signalled over the live connection. Nothing is heard before `open`. */
export function createCallLink(callId: string) {
  const state = createStore<LinkState>(() => ({
    connected: false,
    local: null,
    remote: null,
    remoteCameraOff: false,
    muted: false,
    cameraOff: false,
  }));
  const waiting: CallSignal[] = [];
  let peer: Peer | undefined;

  /** Returns what closes it. */
  function open({ caller, video, onFailed }: Opening): () => void {
    const limit = setTimeout(onFailed, CONNECT_LIMIT_MS);
    let mending: ReturnType<typeof setTimeout> | undefined;
    let closed = false;

    // After a change of network the old way is gone, and an offer may be lost with the live connection.
    function mend(tries: number): void {
      const again = () => {
        peer?.offer({ iceRestart: true });
        mend(tries + 1);
      };
      mending = setTimeout(again, backoff(tries, FIRST_MENDING_MS, LONGEST_MENDING_MS));
    }

    function connect(config: CallConfig | undefined): void {
      if (closed || !config) return;
      peer = createPeer(config, video, {
        signal: (signal) => emitRealtime('call:signal', { callId, signal }),
        localVideo: (local) => state.setState({ local }),
        remoteVideo: (remote) => state.setState({ remote }),
        remoteCameraOff: (remoteCameraOff) => state.setState({ remoteCameraOff }),
        connected() {
          clearTimeout(limit);
          clearTimeout(mending);
          mending = undefined;
          state.setState({ connected: true });
        },
        broken() {
          if (caller && mending === undefined) mend(1);
        },
      });
      peer.withhold(state.getState());
      if (caller) peer.offer();
      for (const signal of waiting.splice(0)) peer.receive(signal);
    }

    queryClient
      .fetchQuery(callConfigQuery)
      .catch(() => queryClient.getQueryData(callConfigQuery.queryKey))
      .then(connect)
      // The limit ends a call that has no connection.
      .catch(() => {});

    return () => {
      closed = true;
      clearTimeout(limit);
      clearTimeout(mending);
      peer?.close();
      peer = undefined;
      state.setState({ local: null, remote: null, remoteCameraOff: false });
    };
  }

  return {
    state,
    open,
    receive(signal: CallSignal): void {
      if (peer) peer.receive(signal);
      else waiting.push(signal);
    },
    toggle(what: keyof Withheld): void {
      state.setState((now) => ({ [what]: !now[what] }));
      peer?.withhold(state.getState());
    },
  };
}
