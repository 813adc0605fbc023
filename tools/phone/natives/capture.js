// The window's guard against screenshots.
(function capture({ phone }) {
  const expo = {
    ExpoScreenCapture: {
      preventScreenCapture: async () => void (phone.captureBlocked = true),
      allowScreenCapture: async () => void (phone.captureBlocked = false),
    },
  };
  return { expo };
});
