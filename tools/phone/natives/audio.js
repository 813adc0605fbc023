// Playing and recording sound. Every file is four seconds long; `phone.microphoneOpen` tells whether a recorder runs.
(function audio({ phone, permit, SharedObject }) {
  const DURATION = 4;
  let mode = {};
  /** Players and recorders alike: what runs is paused when the app leaves, and goes on when it is back. */
  const all = new Set();
  const maySound = () => mode.playsInSilentMode || !phone.silenced;
  phone.onAppState.push((state) => {
    for (const one of all)
      if (state === 'background' && one.runs()) {
        one.pause();
        one.waits = true;
      } else if (state === 'active' && one.waits && maySound()) one.resume();
  });

  function alive(object) {
    if (object.released) throw new Error('Cannot use shared object that was already released');
  }

  class AudioPlayer extends SharedObject {
    position = 0;
    constructor(source, interval) {
      super();
      Object.assign(this, { source, interval });
      all.add(this);
    }
    runs() {
      return Boolean(this.timer);
    }
    resume() {
      this.play();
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
      if (this.timer || !maySound()) return;
      this.waits = false;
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
      all.delete(this);
    }
  }

  class AudioRecorder extends SharedObject {
    uri = null;
    began = null;
    recorded = 0;
    constructor(options) {
      super();
      phone.say('recorder', options);
      all.add(this);
    }
    runs() {
      return this.began !== null;
    }
    resume() {
      this.record();
    }
    async prepareToRecordAsync() {
      this.uri = 'file:///cache/Audio/recording.m4a';
    }
    record() {
      if (!this.uri) throw new Error('The recorder is not prepared');
      this.began = Date.now();
      this.waits = false;
      phone.microphoneOpen = true;
    }
    length() {
      return this.recorded + (this.runs() ? Date.now() - this.began : 0);
    }
    getStatus() {
      alive(this);
      return { isRecording: this.runs(), durationMillis: this.length(), metering: -30 };
    }
    pause() {
      this.recorded = this.length();
      this.began = null;
      phone.microphoneOpen = false;
    }
    async stop() {
      alive(this);
      this.pause();
      this.recorded = 0;
      phone.files.add(this.uri);
      all.delete(this);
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
