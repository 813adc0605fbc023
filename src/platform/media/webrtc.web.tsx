import type { MediaWish, PeerConfig, VideoLook } from '../types';

export type Stream = MediaStream;

export const createConnection = ({ iceTransportPolicy, iceServers }: PeerConfig) =>
  new RTCPeerConnection({ iceTransportPolicy, iceServers });

export const openMedia = (wish: MediaWish): Promise<Stream> => navigator.mediaDevices.getUserMedia(wish);

export function closeMedia(stream: Stream): void {
  for (const track of stream.getTracks()) track.stop();
}

let speaker: HTMLAudioElement | undefined;

/** A browser plays the other side's sound only through an element; null ends it. */
export function playSound(stream: Stream | null): void {
  speaker?.remove();
  speaker = undefined;
  if (!stream) return;
  speaker = Object.assign(new Audio(), { autoplay: true, srcObject: stream });
  document.body.append(speaker);
}

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

/** Fills its parent. */
export function VideoView({ stream, own = false }: VideoLook & { stream: Stream }) {
  return (
    <video
      autoPlay
      muted
      playsInline
      disablePictureInPicture
      ref={(video) => {
        if (video) video.srcObject = stream;
      }}
      style={{ ...FILL, transform: own ? 'scaleX(-1)' : undefined }}
    />
  );
}
