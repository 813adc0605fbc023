import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, type ConfigPlugin } from 'expo/config-plugins';

const FONTS = 'node_modules/vazir-font/dist';

const config: ExpoConfig = {
  name: 'Quorel',
  slug: 'quorel',
  scheme: 'quorel',
  version: '0.1.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  icon: './assets/icon.png',
  android: {
    package: 'app.quorel',
    googleServicesFile: process.env.QUOREL_GOOGLE_SERVICES,
    softwareKeyboardLayoutMode: 'resize',
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', backgroundColor: '#100A1C' },
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.ACTIVITY_RECOGNITION',
      'android.permission.READ_MEDIA_IMAGES',
    ],
    permissions: [
      'CAMERA',
      'RECORD_AUDIO',
      'POST_NOTIFICATIONS',
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'VIBRATE',
      'HIGH_SAMPLING_RATE_SENSORS',
      'WAKE_LOCK',
      'FOREGROUND_SERVICE_MICROPHONE',
      'FOREGROUND_SERVICE_CAMERA',
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-router', { root: './src/routes' }],
    [
      'expo-font',
      {
        android: {
          fonts: [
            {
              fontFamily: 'Vazir',
              fontDefinitions: [
                { path: `${FONTS}/Vazir-Thin.ttf`, weight: 100 },
                { path: `${FONTS}/Vazir-Light.ttf`, weight: 300 },
                { path: `${FONTS}/Vazir-Regular.ttf`, weight: 400 },
                { path: `${FONTS}/Vazir-Medium.ttf`, weight: 500 },
                { path: `${FONTS}/Vazir-Bold.ttf`, weight: 700 },
                { path: `${FONTS}/Vazir-Black.ttf`, weight: 900 },
              ],
            },
          ],
        },
      },
    ],
    [
      'expo-splash-screen',
      {
        image: './assets/launch.png',
        imageWidth: 120,
        backgroundColor: '#F8F5F2',
        dark: { image: './assets/launch-dark.png', backgroundColor: '#100A1C' },
      },
    ],
    './tools/release-signing.js',
    'expo-secure-store',
    // A Persian phone would else turn the whole app by itself and take every "left" for the start side.
    ['expo-localization', { supportsRTL: false }],
    ['expo-local-authentication', { faceIDPermission: false }],
    ['expo-location', { locationWhenInUsePermission: false }],
    ['expo-notifications', { color: '#F23A5C', icon: './assets/notification.png' }],
    ['expo-audio', { microphonePermission: false, enableBackgroundPlayback: false }],
  ],
  experiments: { reactCompiler: true, typedRoutes: true },
  extra: {
    storeChannel: process.env.QUOREL_STORE ?? 'play',
    eas: { projectId: process.env.QUOREL_PUSH_PROJECT },
  },
};

const CALL_SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';

/** The service that keeps a call alive comes without a type, which Android 14 refuses. */
const withCallService: ConfigPlugin = (base) =>
  withAndroidManifest(base, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.service = (application.service ?? []).filter(({ $ }) => $['android:name'] !== CALL_SERVICE);
    application.service.push({
      $: { 'android:name': CALL_SERVICE, 'android:foregroundServiceType': 'microphone|camera' },
    });
    return mod;
  });

export default withCallService(config);
