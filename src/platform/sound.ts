import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

import type { Sound } from './types';

export type { Sound };

export function loadSound(asset: number): Sound {
  const player = createAudioPlayer(asset);
  return {
    play() {
      player.seekTo(0).catch(() => {});
      player.play();
    },
  };
}

/** The app's own sounds: silent when the phone is, only in front, beside the member's music. */
export function setUpSound(): Promise<void> {
  return setAudioModeAsync({
    playsInSilentMode: false,
    shouldPlayInBackground: false,
    interruptionMode: 'mixWithOthers',
    allowsRecording: false,
    shouldRouteThroughEarpiece: false,
  });
}
