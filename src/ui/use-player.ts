import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';

import { createPlayer, type Playback, type Player } from '@/platform/media/player';

import { holdQuiet } from './feedback';
import { useApiErrorToast } from './overlay/error-copy';
import { useToast } from './overlay/use-toast';

const AT_REST: Playback = { playing: false, position: 0, duration: 0, failed: false };

/** A voice player that lives as long as its component. It tells of a failure, and keeps the app's own sounds quiet. */
export function usePlayer(uri: string | null) {
  const name = useId();
  const player = useRef<Player>(null);
  const [playback, setPlayback] = useState(AT_REST);
  const showError = useApiErrorToast();
  const toast = useToast();
  const report = useEffectEvent((next: Playback) => {
    holdQuiet(name, next.playing);
    setPlayback(next);
    if (next.failed) showError(null);
  });

  useEffect(() => {
    if (!uri) return;
    player.current = createPlayer(uri, (next) => report(next));
    return () => {
      player.current?.release();
      player.current = null;
      holdQuiet(name, false);
      setPlayback(AT_REST);
    };
  }, [uri, name]);

  function play() {
    toast.endComplaint();
    player.current?.play();
  }
  const pause = () => player.current?.pause();
  return { ...playback, pause, toggle: playback.playing ? pause : play };
}
