// React Native's own modules.
(function reactNative({ node, phone, specs, soon }) {
  const { size } = specs;
  const display = { width: size.width, height: size.height, scale: 2.75, fontScale: 1 };
  const pixels = {
    width: size.width * 2.75,
    height: size.height * 2.75,
    scale: 2.75,
    fontScale: 1,
    densityDpi: 440,
  };
  const running = new Map();

  const turbo = {
    PlatformConstants: {
      getConstants: () => ({
        isTesting: false,
        isDisableAnimations: false,
        reactNativeVersion: specs.reactNative,
        Version: 34,
        Release: '14',
        Serial: 'unknown',
        Fingerprint: 'x',
        Model: 'Phone',
        uiMode: 'normal',
        Brand: 'x',
        Manufacturer: 'x',
      }),
    },
    DeviceInfo: {
      getConstants: () => ({
        Dimensions: {
          window: display,
          screen: display,
          windowPhysicalPixels: pixels,
          screenPhysicalPixels: pixels,
        },
        isEdgeToEdge: true,
      }),
    },
    SourceCode: {
      getConstants: () => ({ scriptURL: 'http://127.0.0.1:9/index.bundle?platform=android&dev=true' }),
    },
    StatusBarManager: { getConstants: () => ({ HEIGHT: 24 }) },
    I18nManager: {
      getConstants: () => ({
        isRTL: false,
        doLeftAndRightSwapInRTL: true,
        localeIdentifier: phone.locale.replace('-', '_'),
      }),
    },
    AppState: {
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (ok) => soon(ok)({ app_state: phone.appState }),
    },
    Appearance: {
      getColorScheme: () => phone.scheme,
      setColorScheme: (look) => phone.say('appearance', look),
    },
    AccessibilityInfo: {
      isReduceMotionEnabled: (ok) => soon(ok)(phone.reducedMotion),
      isTouchExplorationEnabled: (ok) => soon(ok)(false),
      isAccessibilityServiceEnabled: (ok) => soon(ok)(false),
      isInvertColorsEnabled: (ok) => soon(ok)(false),
      isHighTextContrastEnabled: (ok) => soon(ok)(false),
      isGrayscaleEnabled: (ok) => soon(ok)(false),
      announceForAccessibility: (text) => phone.say('announce', text),
    },
    IntentAndroid: {
      getInitialURL: async () => phone.link ?? null,
      canOpenURL: async () => true,
      openURL: async (url) => phone.say('open', url),
      openSettings: async () => phone.say('open', 'settings'),
    },
    DeviceEventManager: { invokeDefaultBackPressHandler: () => phone.say('app', 'closed') },
    KeyboardController: { dismiss: () => phone.say('keyboard', 'dismissed') },
    ShareModule: {
      share: async ({ message }) => {
        phone.say('share', message);
        return { action: 'sharedAction' };
      },
    },
    ExceptionsManager: {
      reportException: (data) =>
        phone.fault(data.isFatal ? 'fatal' : 'exception', {
          message: data.message,
          stack: data.extraData?.rawStack,
        }),
    },
    NativePerformanceCxx: {
      now: node.now,
      timeOrigin: () => Date.now() - node.now(),
      getSimpleMemoryInfo: () => ({}),
      getReactNativeStartupTiming: () => ({}),
      getSupportedPerformanceEntryTypes: () => [],
    },
    NativeMicrotasksCxx: { queueMicrotask: (fn) => node.microtask(() => phone.guarded(fn)) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (fn) => (
        node.later(() => phone.guarded(() => fn({ didTimeout: false, timeRemaining: () => 10 })), 1),
        {}
      ),
      cancelIdleCallback() {},
    },
    NativeDOMCxx: {
      isConnected: (ref) => phone.views.current.has(phone.viewOf(ref)?.tag),
      getParentNode: (ref) => phone.views.current.get(phone.viewOf(ref)?.tag)?.parent?.instance ?? null,
      getChildNodes: (ref) =>
        (phone.views.current.get(phone.viewOf(ref)?.tag)?.children ?? []).map((one) => one.instance),
      getBoundingClientRect: (ref) => phone.views.manager.getBoundingClientRect(ref),
      getTagName: (ref) => `RN:${phone.viewOf(ref).name}`,
      measure: (ref, fn) => phone.views.manager.measure(ref, fn),
      measureInWindow: (ref, fn) => phone.views.manager.measureInWindow(ref, fn),
      measureLayout: (ref, to, bad, fn) => phone.views.manager.measureLayout(ref, to, bad, fn),
      setNativeProps: (ref, props) => phone.views.manager.setNativeProps(ref, props),
      linkRootNode: () => ({}),
    },
    NativeAnimatedModule: {
      startAnimatingNode(id, nodeTag, config, done) {
        const length = config.type === 'frames' ? config.frames.length * 16 : 400;
        running.set(id, done);
        node.later(() => {
          if (running.delete(id)) phone.guarded(() => done({ finished: true, value: config.toValue ?? 0 }));
        }, length);
      },
      stopAnimation(id) {
        const done = running.get(id);
        if (running.delete(id)) soon(done)({ finished: false, value: 0 });
      },
      getValue: (_tag, fn) => soon(fn)(0),
    },
  };
  return { turbo };
});
