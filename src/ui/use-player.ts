import { useEffect, useId, useRef, useState } from 'react';

import { createPlayer, type Playback, type Player } from '@/platform/media/player';

import { holdQuiet } from './feedback';

const AT_REST: Playback = { playing: false, position: 0, duration: 0, failed: false };

/** A voice player that lives as long as its component; the app's own sounds keep quiet while it plays. */
export function usePlayer(uri: string | null) {
  const name = useId();
  const player = useRef<Player>(null);
  const [playback, setPlayback] = useState(AT_REST);

  useEffect(() => {
    if (!uri) return;
    player.current = createPlayer(uri, (next) => {
      holdQuiet(name, next.playing);
      setPlayback(next);
    });
    return () => {
      player.current?.release();
      player.current = null;
      holdQuiet(name, false);
      setPlayback(AT_REST);
    };
  }, [uri, name]);

  const play = () => player.current?.play();
  const pause = () => player.current?.pause();
  return { ...playback, pause, toggle: playback.playing ? pause : play };
}
