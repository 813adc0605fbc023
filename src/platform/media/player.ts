import { createAudioPlayer, type AudioPlayer, type AudioStatus } from 'expo-audio';

import { onAppPhase } from '../lifecycle';
import type { Playback, Player } from '../types';
import { takeTurn } from './one-voice';
import { holdVoiceMode, releaseVoiceMode } from './voice-mode';

export type { Playback, Player };

/** Plays a voice from an address or a file, and reports every change, its position every 100 ms. */
export function createPlayer(uri: string, onChange: (playback: Playback) => void): Player {
  let loaded: { native: AudioPlayer; listener: { remove(): void } } | null = null;
  let wanted = false;
  let unwatch = () => {};

  function load(): AudioPlayer {
    const native = createAudioPlayer({ uri }, { updateInterval: 100 });
    loaded = { native, listener: native.addListener('playbackStatusUpdate', report) };
    // The library itself goes on with what it had to pause when the member left, also behind the lock.
    unwatch = onAppPhase((phase) => {
      if (phase !== 'background') return;
      player.release();
      onChange({ playing: false, position: 0, duration: 0, failed: false });
    });
    return native;
  }

  function report({ playing, currentTime, duration, didJustFinish, error }: AudioStatus) {
    const failed = Boolean(error);
    const over = didJustFinish || failed;
    // A native player that has ended would start again at a seek, and one that has failed stays so.
    if (over) player.release();
    onChange({
      playing: playing && !over,
      position: over ? 0 : currentTime,
      duration: Math.max(0, duration || 0),
      failed,
    });
  }

  const player: Player = {
    play() {
      takeTurn(player);
      wanted = true;
      void holdVoiceMode(player, { recording: false }).then(() => {
        if (wanted) (loaded?.native ?? load()).play();
      });
    },
    pause() {
      wanted = false;
      loaded?.native.pause();
      releaseVoiceMode(player);
    },
    release() {
      player.pause();
      unwatch();
      loaded?.listener.remove();
      loaded?.native.remove();
      loaded?.native.release();
      loaded = null;
    },
  };
  return player;
}
