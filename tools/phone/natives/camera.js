// The front camera and its face detector. A journey steers them through `phone.camera`.
(function camera({ phone }) {
  const state = { front: true, running: false, outputs: [], show };
  phone.camera = state;

  /** One analysed frame with these faces; a camera that doesn't run analyses none. */
  function show(faces) {
    const detector = state.running && state.outputs.find((output) => output.detects);
    if (!detector) return;
    const found = faces.map(({ yaw = 0, eyes = 1 }) => ({
      yawAngle: yaw,
      pitchAngle: 0,
      rollAngle: 0,
      // Only a detector that is asked to classify looks at the eyes.
      ...(detector.detects.runClassifications && {
        leftEyeOpenProbability: eyes,
        rightEyeOpenProbability: eyes,
      }),
      bounds: { x: 150, y: 190, width: 180, height: 230 },
      frameWidth: 480,
      frameHeight: 640,
    }));
    phone.guarded(() => detector.detects.onFacesDetected(found));
  }

  // A native object keeps its members on its prototype, out of reach when React freezes a view's props.
  const outputWith = (members) => Object.create({ ...members, set outputOrientation(_) {} });
  const subscription = () => ({ remove() {} });
  const session = () => ({
    async configure(connections) {
      state.outputs = connections.flatMap(({ outputs }) => outputs.map(({ output }) => output));
      return connections.map(() => ({ dispose() {} }));
    },
    start: async () => void (state.running = true),
    stop: async () => void (state.running = false),
    addOnErrorListener: subscription,
    dispose() {},
  });

  function photoOutput() {
    const output = outputWith({
      async capturePhotoToFile() {
        if (!state.running || !state.outputs.includes(output))
          throw new Error('PhotoOutput is not yet attached');
        const filePath = '/cache/VisionCamera_1.jpg';
        phone.files.add(`file://${filePath}`);
        return { filePath };
      },
    });
    return output;
  }

  const nitro = {
    CameraFactory: {
      createDeviceFactory: async () => ({
        cameraDevices: [],
        getDefaultCamera: (position) =>
          position === 'front' && state.front ? { id: '1', position } : undefined,
        addOnCameraDevicesChangedListener: subscription,
      }),
      createCameraSession: async () => session(),
      createPreviewOutput: () => outputWith({}),
      createPhotoOutput: photoOutput,
      createOrientationManager: () => ({
        currentOrientation: 'up',
        startOrientationUpdates() {},
        stopOrientationUpdates() {},
      }),
    },
    FaceDetectorFactory: { createFaceDetectorOutput: (options) => outputWith({ detects: options }) },
  };
  return { nitro };
});
