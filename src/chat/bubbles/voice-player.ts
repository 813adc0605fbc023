import { create } from 'zustand';

import { createPlayer, type Player } from '@/platform/media/player';
import { holdQuiet } from '@/ui/feedback';

const AT_REST = { id: null, time: 0, playing: false };

/** The one voice note that is loaded, in the whole app. */
export const useVoicePlayback = create<{ id: string | null; time: number; playing: boolean }>(() => AT_REST);

let player: Player | null = null;

function show(id: string | null, time: number, playing: boolean): void {
  holdQuiet('voice-play', playing);
  useVoicePlayback.setState({ id, time, playing });
}

/** Goes on where it was paused; any other note stops. */
export function playVoice(id: string, uri: string, onFailure: () => void): void {
  const { id: loaded, time } = useVoicePlayback.getState();
  if (loaded !== id) stopAll();
  player ??= createPlayer(uri, ({ position, playing, failed }) => {
    if (!failed) return show(id, position, playing);
    stopAll();
    onFailure();
  });
  show(id, loaded === id ? time : 0, true);
  player.play();
}

export function pauseVoice(): void {
  const { id, time } = useVoicePlayback.getState();
  player?.pause();
  show(id, time, false);
}

export function stopAll(): void {
  player?.release();
  player = null;
  show(null, 0, false);
}
