import { useEffect, useEffectEvent, useImperativeHandle, useRef, type CSSProperties } from 'react';
import { View } from 'react-native';

import { sim } from '../sim';
import type { LivenessSample, SelfieCameraHandle, SelfieCameraProps } from '../types';

export type { LivenessSample, SelfieCameraHandle };

/** A browser has no face detector: under trial recorded faces take its place, for members nothing does. */
const loadRehearsal =
  // Spelt out, not IS_DEV: only so the bundler leaves it out of members' builds.
  process.env.NODE_ENV !== 'production' || process.env.EXPO_PUBLIC_TEST_BUILD === '1'
    ? () => import('../rehearsal/rehearse')
    : null;

export function SelfieCamera({ ref, active, onSample, onUnavailable, style }: SelfieCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const drawing = useRef<HTMLCanvasElement>(null);
  const report = useEffectEvent(onSample);
  const giveUp = useEffectEvent(onUnavailable);

  useEffect(() => {
    if (!active || !video.current) return;
    const end = new AbortController();
    Promise.all([
      film(video.current, end.signal),
      sim.selfieFault === 'no-detector' ? null : loadRehearsal?.(),
    ]).then(
      ([filming, rehearsal]) => {
        if (end.signal.aborted) return;
        if (rehearsal) rehearsal.rehearse(report, filming ? null : drawing.current, end.signal);
        else giveUp();
      },
      () => giveUp(),
    );
    return () => end.abort();
  }, [active]);

  useImperativeHandle(ref, () => ({
    async capture() {
      const source = video.current?.videoWidth ? video.current : drawing.current;
      return source && sim.selfieFault !== 'no-photo' ? still(source).catch(() => null) : null;
    },
  }));

  return (
    <View style={style}>
      <canvas ref={drawing} width={0} height={0} style={picture} />
      <video ref={video} autoPlay muted playsInline style={picture} />
    </View>
  );
}

/** Shows the machine's camera until the signal ends it; false where there is none to be had. */
async function film(video: HTMLVideoElement, signal: AbortSignal): Promise<boolean> {
  const stream = await navigator.mediaDevices
    ?.getUserMedia({ video: { facingMode: 'user' } })
    .catch(() => null);
  if (!stream) return false;
  const stop = () => stream.getTracks().forEach((track) => track.stop());
  signal.addEventListener('abort', stop);
  if (signal.aborted) stop();
  else video.srcObject = stream;
  return true;
}

async function still(source: CanvasImageSource): Promise<string> {
  const frame = await createImageBitmap(source);
  const canvas = Object.assign(document.createElement('canvas'), {
    width: frame.width,
    height: frame.height,
  });
  canvas.getContext('2d')?.drawImage(frame, 0, 0);
  frame.close();
  return canvas.toDataURL('image/jpeg', 0.85);
}

/** Like a mirror, as the phone shows it. */
const picture: CSSProperties = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  transform: 'scaleX(-1)',
};
