import InCallManager from 'react-native-incall-manager';

import { leaveAudioToCall } from './sound';

/** A wired headset goes before earpiece and loudspeaker, unless the member has pressed Speaker. */
export function routeCallAudio(target: 'speaker' | 'earpiece', video: boolean): void {
  leaveAudioToCall(true);
  InCallManager.start({ media: video ? 'video' : 'audio' });
  // Anything but a boolean means "choose by yourself"; false would insist on the earpiece.
  const manager: { setForceSpeakerphoneOn(on: boolean | null): void } = InCallManager;
  manager.setForceSpeakerphoneOn(target === 'speaker' && !video ? true : null);
}

export function endCallAudio(): void {
  InCallManager.stop();
  leaveAudioToCall(false);
}
