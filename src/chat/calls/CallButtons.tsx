import { MicrophoneSlashIcon } from 'phosphor-react-native/src/icons/MicrophoneSlash';
import { PhoneDisconnectIcon } from 'phosphor-react-native/src/icons/PhoneDisconnect';
import { SpeakerHighIcon } from 'phosphor-react-native/src/icons/SpeakerHigh';
import { VideoCameraIcon } from 'phosphor-react-native/src/icons/VideoCamera';
import { VideoCameraSlashIcon } from 'phosphor-react-native/src/icons/VideoCameraSlash';

import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';

import { CallButton } from './CallButton';
import type { CallControls } from './use-call';

export function RingingButtons({ controls: { hangUp, answer } }: { controls: CallControls }) {
  const { t } = useI18n();
  return (
    <>
      <CallButton
        testID="j5-call-decline"
        tone="end"
        icon={PhoneDisconnectIcon}
        label={t('j5.call.decline')}
        onPress={hangUp}
      />
      <CallButton
        testID="j5-call-accept"
        tone="answer"
        icon={DG.phone}
        label={t('j5.call.accept')}
        onPress={answer}
      />
    </>
  );
}

export function TalkingButtons({ controls }: { controls: CallControls }) {
  const { t } = useI18n();
  const { phase, video, local, muted, cameraOff, speaker } = controls;
  const ended = phase === 'ended';
  return (
    <>
      <CallButton
        testID="j5-call-mute"
        icon={muted ? MicrophoneSlashIcon : DG.mic}
        label={t(muted ? 'j5.call.unmute' : 'j5.call.mute')}
        selected={muted}
        disabled={ended}
        onPress={controls.toggleMute}
      />
      <CallButton
        testID="j5-call-end"
        tone="end"
        icon={PhoneDisconnectIcon}
        label={t('j5.call.end')}
        disabled={ended}
        onPress={controls.hangUp}
      />
      {video ? (
        <CallButton
          testID="j5-call-camera"
          icon={cameraOff ? VideoCameraSlashIcon : VideoCameraIcon}
          iconSize={26}
          label={t(cameraOff ? 'j5.call.cameraOn' : 'j5.call.cameraOff')}
          selected={cameraOff}
          disabled={ended || !local}
          onPress={controls.toggleCamera}
        />
      ) : (
        <CallButton
          testID="j5-call-speaker"
          icon={SpeakerHighIcon}
          iconSize={26}
          label={t('j5.call.speaker')}
          selected={speaker}
          disabled={ended}
          onPress={controls.toggleSpeaker}
        />
      )}
    </>
  );
}
