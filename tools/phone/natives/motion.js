// Animations, gestures and the edges of the screen.
(function motion({ phone, specs, worklets }) {
  const { size } = specs;

  const turbo = {
    WorkletsModule: {
      installTurboModule: () => worklets.install(),
      start: () => true,
      toggleSlowAnimationsOnUIRuntime: () => false,
    },
    ReanimatedModule: { installTurboModule: () => worklets.installReanimated() },
    RNGestureHandlerModule: {
      install: () => true,
      createGestureHandler: (name, tag, config) =>
        void phone.gestures.set(tag, { name, tag, config, view: null }),
      attachGestureHandler: (tag, view, action) =>
        void Object.assign(phone.gestures.get(tag), { view, action }),
      updateGestureHandler: (tag, config) => void Object.assign(phone.gestures.get(tag).config, config),
      dropGestureHandler: (tag) => void phone.gestures.delete(tag),
    },
    RNCSafeAreaContext: {
      getConstants: () => ({
        initialWindowMetrics: {
          insets: { top: 24, left: 0, right: 0, bottom: 24 },
          frame: { x: 0, y: 0, width: size.width, height: size.height },
        },
      }),
    },
  };
  return { turbo };
});
