import type { Playback, Player } from '../types';
import { takeTurn } from './one-voice';

export type { Playback, Player };

export function createPlayer(uri: string, onChange: (playback: Playback) => void): Player {
  let audio: HTMLAudioElement | null = null;
  let ticker: ReturnType<typeof setInterval> | undefined;

  function load(): HTMLAudioElement {
    const element = new Audio(uri);
    // What a browser has recorded is endless until it was played once.
    const duration = () => (Number.isFinite(element.duration) ? element.duration : 0);
    const report = () =>
      onChange({
        playing: !element.paused,
        position: element.currentTime,
        duration: duration(),
        failed: false,
      });

    element.onplay = element.onpause = () => {
      clearInterval(ticker);
      if (!element.paused) ticker = setInterval(report, 100);
      report();
    };
    element.onended = element.onerror = () => {
      const last = { playing: false, position: 0, duration: duration(), failed: element.error !== null };
      release();
      onChange(last);
    };
    return element;
  }

  function release() {
    clearInterval(ticker);
    if (!audio) return;
    audio.onplay = audio.onpause = audio.onended = audio.onerror = null;
    audio.pause();
    audio = null;
  }

  const player: Player = {
    play() {
      takeTurn(player);
      // Also rejected by a pause that comes first; a real failure arrives as the error event.
      (audio ??= load()).play().catch(() => {});
    },
    pause: () => audio?.pause(),
    release,
  };
  return player;
}
