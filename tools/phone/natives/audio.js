// Playing and recording sound.
(function audio({ permit, quiet }) {
  const expo = {
    ExpoAudio: {
      ...permit('microphone', 'getRecordingPermissionsAsync', 'requestRecordingPermissionsAsync'),
      setAudioModeAsync: quiet('audio mode'),
    },
  };
  return { expo };
});
