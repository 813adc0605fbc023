import { readPermission } from '../permissions';
import type { PeerConfig } from '../types';
import { closeMedia, createConnection, openMedia, playSound, type Stream } from './webrtc';

const CAMERA = { facingMode: 'user', width: 640, height: 480, frameRate: 24 } as const;

interface Candidate {
  type: 'candidate';
  candidate: string;
  sdpMid: string | null;
  sdpMLineIndex: number | null;
}
type Description = { type: 'offer'; sdp: string } | { type: 'answer'; sdp: string };
type Signal = Description | Candidate;

interface PeerEvents {
  signal: (signal: Signal) => void;
  localVideo: (stream: Stream) => void;
  remoteVideo: (stream: Stream) => void;
  /** A camera that is switched off sends black pictures, so the other side says so. */
  remoteCameraOff: (off: boolean) => void;
  connected: () => void;
  /** The way to the other side is lost, for now. */
  broken: () => void;
}

export interface Withheld {
  muted: boolean;
  cameraOff: boolean;
}

export type Peer = ReturnType<typeof createPeer>;

/** One end of a call's sound and picture. A step that fails is dropped: the connection then just never comes. */
export function createPeer(config: PeerConfig, video: boolean, on: PeerEvents) {
  const connection = createConnection(config);
  // Both sides know of it, so it needs no signal of its own.
  const cameraNews = connection.createDataChannel('camera', { negotiated: true, id: 0 });
  const early: Candidate[] = [];
  let withheld: Withheld = { muted: false, cameraOff: false };
  let local: Stream | undefined;
  let closed = false;

  connection.addEventListener('icecandidate', ({ candidate: found }) => {
    if (closed || !found?.candidate) return;
    const { candidate, sdpMid = null, sdpMLineIndex = null } = found;
    on.signal({ type: 'candidate', candidate, sdpMid, sdpMLineIndex });
  });
  connection.addEventListener('track', ({ track, streams: [stream] }) => {
    if (closed || !stream) return;
    if (track?.kind === 'video') on.remoteVideo(stream);
    else playSound(stream);
  });
  connection.addEventListener('iceconnectionstatechange', () => {
    const state = connection.iceConnectionState;
    if (closed) return;
    if (state === 'connected' || state === 'completed') on.connected();
    if (state === 'disconnected' || state === 'failed') on.broken();
  });

  function tellCamera(): void {
    if (cameraNews.readyState === 'open') cameraNews.send(withheld.cameraOff ? 'off' : 'on');
  }
  cameraNews.addEventListener('open', tellCamera);
  cameraNews.addEventListener('message', ({ data }) => {
    if (!closed) on.remoteCameraOff(data === 'off');
  });

  function withhold(next: Withheld): void {
    const turned = next.cameraOff !== withheld.cameraOff;
    withheld = next;
    if (turned) tellCamera();
    for (const track of local?.getTracks() ?? []) {
      track.enabled = !(track.kind === 'audio' ? withheld.muted : withheld.cameraOff);
    }
  }

  async function openDevices(): Promise<void> {
    // The phone's library would ask again for a camera that the member has just refused.
    const camera = video && (await readPermission('camera')).granted;
    const voice = () => openMedia({ audio: true });
    const stream = await (camera ? openMedia({ audio: true, video: CAMERA }).catch(voice) : voice());
    if (closed) return closeMedia(stream);
    local = stream;
    withhold(withheld);
    for (const track of stream.getTracks()) connection.addTrack(track, stream);
    if (stream.getVideoTracks().length) on.localVideo(stream);
  }

  let steps = openDevices().catch(() => {});
  function inTurn(step: () => Promise<void>): void {
    steps = steps.then(() => (local ? step() : undefined)).catch(() => {});
  }

  /** Sent before it is set, which starts the candidates: none of them overtakes it. */
  async function describe(type: Description['type'], { sdp = '' }: { sdp?: string }): Promise<void> {
    if (closed) return;
    on.signal({ type, sdp });
    await connection.setLocalDescription({ type, sdp });
  }

  async function take(signal: Signal): Promise<void> {
    if (signal.type === 'candidate') early.push(signal);
    else await connection.setRemoteDescription(signal);
    if (!connection.remoteDescription) return;
    for (const candidate of early.splice(0)) await connection.addIceCandidate(candidate).catch(() => {});
    if (signal.type === 'offer') await describe('answer', await connection.createAnswer());
  }

  return {
    /** With `iceRestart` both sides look for a new way to each other. */
    offer({ iceRestart = false } = {}): void {
      const wish = { offerToReceiveAudio: true, offerToReceiveVideo: video, iceRestart };
      inTurn(async () => describe('offer', await connection.createOffer(wish)));
    },
    receive: (signal: Signal): void => inTurn(() => take(signal)),
    /** Holds also for a microphone that is still opening. */
    withhold,
    close(): void {
      closed = true;
      connection.close();
      playSound(null);
      if (local) closeMedia(local);
      local = undefined;
    },
  };
}
