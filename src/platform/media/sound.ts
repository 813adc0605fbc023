import { createAudioPlayer, setAudioModeAsync, type AudioMode } from 'expo-audio';

import type { Sound } from '../types';

export type { Sound };

// Setting it turns a running phone call to the loudspeaker on older phones, so it waits for the first sound.
let mode: Promise<void> | undefined;

let inCall = false;

export const leaveAudioToCall = (on: boolean): void => void (inCall = on);

/** Does nothing during a call: it would move the voice from the ear to the loudspeaker. */
export async function setAudioMode(wanted: Partial<AudioMode>): Promise<void> {
  if (!inCall) await setAudioModeAsync(wanted);
}

export function loadSound(asset: number): Sound {
  const player = createAudioPlayer(asset);
  return {
    play() {
      // Without its mode a sound is still better than none for the whole run.
      void (mode ?? setUpSound())
        .catch(() => {})
        .then(() => {
          player.seekTo(0).catch(() => {});
          player.play();
        });
    },
  };
}

/** The app's own sounds: silent when the phone is, only in front, beside the member's music. */
export function setUpSound(): Promise<void> {
  mode = setAudioMode({
    playsInSilentMode: false,
    shouldPlayInBackground: false,
    interruptionMode: 'mixWithOthers',
    allowsRecording: false,
    shouldRouteThroughEarpiece: false,
  });
  return mode;
}
