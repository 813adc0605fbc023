// What the phone tells of itself, and its small services.
(function device({ phone, specs, permit, quiet }) {
  const { app } = specs;
  const sensor = { setUpdateInterval: async () => {}, isAvailableAsync: async () => true };

  const expo = {
    ExponentConstants: {
      manifest: JSON.stringify(app),
      executionEnvironment: 'bare',
      appOwnership: null,
      statusBarHeight: 24,
      debugMode: true,
      systemFonts: [],
      sessionId: 'x',
      platform: { android: {} },
    },
    ExpoLocalization: {
      getLocales: () => [
        {
          languageTag: phone.locale,
          languageCode: phone.locale.slice(0, 2),
          regionCode: 'IR',
          textDirection: 'rtl',
          measurementSystem: 'metric',
          decimalSeparator: '.',
          digitGroupingSeparator: ',',
          currencyCode: 'IRR',
        },
      ],
      getCalendars: () => [
        { calendar: 'persian', timeZone: 'Asia/Tehran', uses24hourClock: true, firstWeekday: 7 },
      ],
    },
    ExpoNetwork: {
      getNetworkStateAsync: async () => ({ type: 'WIFI', isConnected: true, isInternetReachable: true }),
    },
    ExpoLinking: { getLinkingURL: () => phone.link ?? null },
    ExpoSplashScreen: {
      preventAutoHideAsync: async () => true,
      internalPreventAutoHideAsync: async () => true,
      hide: () => phone.say('splash', 'hide'),
    },
    ExpoSystemUI: { setBackgroundColorAsync: quiet('background') },
    ExpoHaptics: {
      notificationAsync: quiet('haptic'),
      selectionAsync: quiet('haptic'),
      impactAsync: quiet('haptic'),
      performHapticsAsync: quiet('haptic'),
    },
    ExpoClipboard: {
      setStringAsync: async (text) => {
        phone.say('clipboard', text);
        return true;
      },
    },
    ExpoLocalAuthentication: {
      hasHardwareAsync: async () => true,
      isEnrolledAsync: async () => true,
      supportedAuthenticationTypesAsync: async () => [1],
      authenticateAsync: async () => ({ success: true }),
    },
    ExpoLocation: {
      ...permit('location', 'getForegroundPermissionsAsync', 'requestForegroundPermissionsAsync'),
      getLastKnownPositionAsync: async () => null,
      getCurrentPositionAsync: async () => ({
        coords: {
          latitude: 35.7,
          longitude: 51.4,
          accuracy: 20,
          altitude: 0,
          altitudeAccuracy: 0,
          heading: 0,
          speed: 0,
        },
        timestamp: Date.now(),
      }),
    },
    ExpoNotificationPermissionsModule: permit(
      'notifications',
      'getPermissionsAsync',
      'requestPermissionsAsync',
    ),
    ExpoAsset: { downloadAsync: async (url) => url },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {} },
    ExponentAccelerometer: sensor,
    ExponentDeviceMotion: sensor,
  };
  return { expo };
});
