// A call's native half. The other end is found as soon as both descriptions are set; `phone.call` tells what is held.
(function calls({ node, phone, emit, soon }) {
  const call = { loaded: false, devices: {}, audio: null, service: null, vibrating: false };
  phone.call = call;
  const links = new Map();
  const tasks = () => globalThis.RN$AppRegistry;
  const tell = (name, event) => soon(() => emit(name, event))();
  const rtpParameters = { codecs: [], headerExtensions: [], encodings: [], rtcp: {} };
  const listeners = { addListener() {}, removeListeners() {} };

  const trackOf = (kind, id, pcId) => ({
    id,
    kind,
    enabled: true,
    readyState: 'live',
    remote: pcId !== undefined,
    peerConnectionId: pcId,
  });

  function describe(pcId, side, sdpInfo) {
    const link = links.get(pcId);
    link[side] = sdpInfo;
    if (link.local && link.remote)
      tell('peerConnectionIceConnectionChanged', { pcId, iceConnectionState: 'connected' });
    return { sdpInfo, transceiversInfo: [] };
  }

  const made = (type) => async () => ({ sdpInfo: { type, sdp: `v=0 ${type}` }, transceiversInfo: [] });

  const WebRTCModule = {
    addListener: () => void (call.loaded = true),
    removeListeners() {},
    getUserMedia(wish, done) {
      const kinds = Object.keys(wish).filter((kind) => wish[kind]);
      for (const kind of kinds) call.devices[kind] = 'on';
      soon(() =>
        done(
          'own',
          kinds.map((kind) => trackOf(kind, kind)),
        ),
      )();
    },
    mediaStreamTrackSetEnabled: (_pcId, id, on) => void (call.devices[id] = on ? 'on' : 'off'),
    mediaStreamTrackRelease: (id) => void delete call.devices[id],
    mediaStreamRemoveTrack() {},
    mediaStreamRelease() {},
    peerConnectionInit: (_config, pcId) => Boolean(links.set(pcId, { transceivers: [] })),
    createDataChannel: (peerConnectionId, label, { id }) => ({
      peerConnectionId,
      reactTag: label,
      label,
      id,
      readyState: 'connecting',
    }),
    peerConnectionAddTrack(pcId, kind) {
      const { transceivers } = links.get(pcId);
      const sender = { id: kind, peerConnectionId: pcId, rtpParameters };
      const receiver = { ...sender, id: `their ${kind}`, track: trackOf(kind, `their ${kind}`, pcId) };
      const transceiver = { peerConnectionId: pcId, direction: 'sendrecv', sender, receiver };
      return { transceiverOrder: transceivers.push(transceiver), transceiver, sender };
    },
    peerConnectionCreateOffer: made('offer'),
    peerConnectionCreateAnswer: made('answer'),
    async peerConnectionSetLocalDescription(pcId, sdp) {
      const candidate = { candidate: 'candidate:1', sdpMid: '0', sdpMLineIndex: 0 };
      tell('peerConnectionGotICECandidate', { pcId, sdp, candidate });
      return describe(pcId, 'local', sdp);
    },
    async peerConnectionSetRemoteDescription(pcId, sdp) {
      const streams = [{ streamId: 'theirs', streamReactTag: 'theirs' }];
      for (const transceiver of links.get(pcId).transceivers)
        emit('peerConnectionOnTrack', { pcId, transceiver, receiver: transceiver.receiver, streams });
      return describe(pcId, 'remote', sdp);
    },
    peerConnectionAddICECandidate: async (pcId) => links.get(pcId).remote,
    peerConnectionClose: (pcId) =>
      tell('peerConnectionSignalingStateChanged', { pcId, signalingState: 'closed' }),
    peerConnectionDispose: (pcId) => void links.delete(pcId),
  };

  // The video view is of the older kind, whose props React Native asks the phone for.
  const NativeProps = { streamURL: 'String', objectFit: 'String', mirror: 'boolean', zOrder: 'number' };
  Object.assign(globalThis, {
    RN$LegacyInterop_UIManager_getConstants: () => ({ RTCVideoView: { NativeProps } }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
  });

  let media;
  let starting = false;
  const turbo = {
    WebRTCModule,
    PermissionsAndroid: { checkPermission: async () => true, requestPermission: async () => 'granted' },
    Vibration: {
      vibrateByPattern: (_pattern, repeat) => void (call.vibrating = repeat === 0),
      cancel: () => void (call.vibrating = false),
    },
    InCallManager: {
      start: (kind) => void (media = kind),
      setForceSpeakerphoneOn: (flag) =>
        void (call.audio = flag === 1 || media === 'video' ? 'speaker' : 'earpiece'),
      stop: () => void (call.audio = null),
    },
    RNBackgroundActions: {
      ...listeners,
      async start(options) {
        if (phone.appState !== 'active') phone.fault('service', { message: 'Started from the background' });
        starting = true;
        node.later(() => {
          starting = false;
          call.service = options;
          phone.guarded(() => tasks().startHeadlessTask(1, options.taskName, {}));
        }, 200);
      },
      async stop() {
        if (starting) phone.fault('service', { message: 'Stopped before it was up' });
        call.service = null;
      },
    },
  };
  return { turbo };
});
