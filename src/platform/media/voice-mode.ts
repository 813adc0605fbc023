import { setAudioMode, setUpSound } from './sound';

const holders = new Set<object>();

/** A voice is heard although the phone is silenced; without this mode a player there doesn't even start. */
export async function holdVoiceMode(holder: object, { recording }: { recording: boolean }): Promise<void> {
  holders.add(holder);
  await setAudioMode({
    playsInSilentMode: true,
    allowsRecording: recording,
    interruptionMode: 'doNotMix',
    shouldPlayInBackground: false,
    shouldRouteThroughEarpiece: false,
  }).catch(() => {});
}

export function releaseVoiceMode(holder: object): void {
  if (holders.delete(holder) && !holders.size) setUpSound().catch(() => {});
}
