import { StyleSheet } from 'react-native';
import { mediaDevices, RTCPeerConnection, RTCView, type MediaStream } from 'react-native-webrtc';

import type { MediaWish, PeerConfig, VideoLook } from '../types';

export type Stream = MediaStream;

/** The library rewrites the servers it is given, so it gets copies. */
export const createConnection = ({ iceTransportPolicy, iceServers }: PeerConfig) =>
  new RTCPeerConnection({ iceTransportPolicy, iceServers: iceServers.map((server) => ({ ...server })) });

export const openMedia = (wish: MediaWish): Promise<Stream> => mediaDevices.getUserMedia(wish);

/** Stopping its tracks would leave the camera open. */
export const closeMedia = (stream: Stream): void => stream.release();

/** The phone plays the other side's sound by itself. */
export function playSound(_stream: Stream | null): void {}

/** Fills its parent. */
export function VideoView({ stream, own = false }: VideoLook & { stream: Stream }) {
  return (
    <RTCView
      streamURL={stream.toURL()}
      objectFit="cover"
      mirror={own}
      zOrder={own ? 1 : 0}
      style={StyleSheet.absoluteFill}
    />
  );
}
