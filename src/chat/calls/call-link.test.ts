import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { CallSignal } from '@/core/wire/calls';
import type { CallSignalEvent } from '@/core/wire/realtime';
import { sim } from '@/platform/sim';

import { createCallLink } from './call-link';

const sent = vi.hoisted((): CallSignal[] => []);
vi.mock('expo-router', () => ({}));
vi.mock('@/core/realtime', () => ({
  emitRealtime: (_: string, { signal }: CallSignalEvent) => sent.push(signal),
}));

class Connection extends EventTarget {
  static made: Connection[] = [];
  remoteDescription: unknown = null;
  iceConnectionState = 'new';
  candidates: string[] = [];
  constructor() {
    super();
    Connection.made.push(this);
  }
  createOffer = async ({ iceRestart }: RTCOfferOptions) => ({ sdp: iceRestart ? 'anew' : 'first' });
  createAnswer = async () => ({ sdp: 'answer' });
  setLocalDescription = async () => {};
  setRemoteDescription = async (description: unknown) => void (this.remoteDescription = description);
  async addIceCandidate({ candidate }: { candidate: string }) {
    if (!this.remoteDescription || candidate === 'bad') throw new Error('refused');
    this.candidates.push(candidate);
  }
  addTrack() {}
  createDataChannel = () => new EventTarget();
  close() {}
  become(state: string) {
    this.iceConnectionState = state;
    this.dispatchEvent(new Event('iceconnectionstatechange'));
  }
}

const OPENS_AFTER = 500;
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
let microphone: { kind: string; enabled: boolean; stop: () => void };

function opened(caller: boolean) {
  const link = createCallLink('c1');
  const onFailed = vi.fn();
  return { link, onFailed, close: link.open({ caller, video: true, onFailed }) };
}

beforeEach(() => {
  vi.useFakeTimers();
  sent.length = Connection.made.length = 0;
  microphone = { kind: 'audio', enabled: true, stop: vi.fn() };
  sim.permissions = { camera: { status: 'granted' } };
  queryClient.setQueryData(keys.calls.config, { iceTransportPolicy: 'all', iceServers: [] });
  vi.stubGlobal('RTCPeerConnection', Connection);
  vi.stubGlobal('navigator', {
    mediaDevices: {
      async getUserMedia({ video }: MediaStreamConstraints) {
        if (video) throw new Error('The camera is busy');
        await new Promise((resolve) => setTimeout(resolve, OPENS_AFTER));
        return { getTracks: () => [microphone], getVideoTracks: () => [] };
      },
    },
  });
});
afterEach(() => void vi.useRealTimers());

test('a microphone that opens after hanging up is closed, and nothing is offered', async () => {
  const { close, onFailed } = opened(true);
  await pass(100);
  close();
  await pass(30_000);
  expect(microphone.stop).toHaveBeenCalled();
  expect(sent).toEqual([]);
  expect(onFailed).not.toHaveBeenCalled();
});

test('what comes before the microphone is open holds: mute, candidates and the offer', async () => {
  const { link } = opened(false);
  link.toggle('muted');
  const candidate = (candidate: string) =>
    link.receive({ type: 'candidate', candidate, sdpMid: '0', sdpMLineIndex: 0 });
  candidate('early');
  candidate('bad');
  link.receive({ type: 'offer', sdp: 'first' });
  candidate('late');
  await pass(OPENS_AFTER);
  expect(microphone.enabled).toBe(false);
  expect(Connection.made[0].candidates).toEqual(['early', 'late']);
  expect(sent).toEqual([{ type: 'answer', sdp: 'answer' }]);
});

test('a link that never connects fails after twenty seconds', async () => {
  const { onFailed } = opened(true);
  await pass(19_999);
  expect(onFailed).not.toHaveBeenCalled();
  await pass(1);
  expect(onFailed).toHaveBeenCalledOnce();
});

test('the caller mends a broken link until it holds again', async () => {
  const { link, onFailed } = opened(true);
  await pass(OPENS_AFTER);
  const [connection] = Connection.made;
  connection.become('connected');
  connection.become('disconnected');
  await pass(4_000);
  connection.become('failed');
  await pass(6_000);
  expect(link.state.getState().connected).toBe(true);
  connection.become('connected');
  await pass(60_000);
  expect(sent).toMatchObject([{ sdp: 'first' }, { sdp: 'anew' }, { sdp: 'anew' }]);
  expect(onFailed).not.toHaveBeenCalled();
});
