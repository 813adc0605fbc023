// Playing and recording sound. Every file is four seconds long; `phone.microphoneOpen` tells whether a recorder runs.
(function audio({ phone, permit, SharedObject }) {
  const DURATION = 4;
  let mode = {};

  function alive(object) {
    if (object.released) throw new Error('Cannot use shared object that was already released');
  }

  class AudioPlayer extends SharedObject {
    position = 0;
    constructor(source, interval) {
      super();
      Object.assign(this, { source, interval });
    }
    tell(playing, didJustFinish = false) {
      this.emit('playbackStatusUpdate', {
        playing,
        didJustFinish,
        currentTime: this.position,
        duration: DURATION,
        error: null,
      });
    }
    play() {
      alive(this);
      // A silenced phone lets a player start only in the mode for it.
      if (this.timer || (phone.silenced && !mode.playsInSilentMode)) return;
      phone.say('play', this.source?.uri);
      this.timer = setInterval(() => {
        this.position += this.interval / 1000;
        const ended = this.position >= DURATION;
        if (ended) this.timer = clearInterval(this.timer);
        this.tell(!ended, ended);
      }, this.interval);
    }
    pause() {
      alive(this);
      if (this.timer) setTimeout(() => this.tell(false));
      this.timer = clearInterval(this.timer);
    }
    async seekTo(seconds) {
      alive(this);
      this.position = seconds;
    }
    remove() {
      alive(this);
    }
  }

  class AudioRecorder extends SharedObject {
    uri = null;
    began = null;
    constructor(options) {
      super();
      phone.say('recorder', options);
    }
    async prepareToRecordAsync() {
      this.uri = 'file:///cache/Audio/recording.m4a';
    }
    record() {
      if (!this.uri) throw new Error('The recorder is not prepared');
      this.began = Date.now();
      phone.microphoneOpen = true;
    }
    getStatus() {
      alive(this);
      const isRecording = this.began !== null;
      return { isRecording, durationMillis: isRecording ? Date.now() - this.began : 0, metering: -30 };
    }
    async stop() {
      alive(this);
      this.began = null;
      phone.microphoneOpen = false;
    }
  }

  const expo = {
    ExpoAudio: {
      ...permit('microphone', 'getRecordingPermissionsAsync', 'requestRecordingPermissionsAsync'),
      async setAudioModeAsync(next) {
        mode = next;
        phone.say('audio mode', [next]);
      },
      AudioPlayer,
      AudioRecorder,
    },
  };
  return { expo };
});
