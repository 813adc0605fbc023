import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withMainActivity,
  withProjectBuildGradle,
  type ConfigPlugin,
} from 'expo/config-plugins';

import { version } from './package.json';

const FONTS = 'node_modules/vazir-font/dist';

/** That of the camera library, which an older compiler can't read. */
const KOTLIN = '2.2.21';

/** Stores take an update only when this has grown: 1.2.3 is 1002003. */
const versionCode = version.split('.').reduce((code, part) => code * 1000 + Number(part), 0);

const config: ExpoConfig = {
  name: 'Quorel',
  slug: 'quorel',
  scheme: 'quorel',
  version,
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  icon: './assets/icon.png',
  android: {
    package: 'app.quorel',
    versionCode,
    googleServicesFile: process.env.QUOREL_GOOGLE_SERVICES,
    softwareKeyboardLayoutMode: 'resize',
    allowBackup: false,
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', backgroundColor: '#100A1C' },
    blockedPermissions: [
      'android.permission.RECEIVE_BOOT_COMPLETED',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.ACTIVITY_RECOGNITION',
      'android.permission.READ_MEDIA_IMAGES',
    ],
    // All of them, also those that a library brings: `npm test` fails on one that isn't named here.
    permissions: [
      'INTERNET',
      'ACCESS_NETWORK_STATE',
      'ACCESS_WIFI_STATE',
      'CAMERA',
      'RECORD_AUDIO',
      'MODIFY_AUDIO_SETTINGS',
      'POST_NOTIFICATIONS',
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'USE_BIOMETRIC',
      'USE_FINGERPRINT',
      'VIBRATE',
      'HIGH_SAMPLING_RATE_SENSORS',
      'DETECT_SCREEN_CAPTURE',
      'WAKE_LOCK',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_MICROPHONE',
      'FOREGROUND_SERVICE_CAMERA',
      // Up to Android 12, for picked and taken photos.
      'READ_EXTERNAL_STORAGE',
      'WRITE_EXTERNAL_STORAGE',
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
    './tools/release-checks.js',
    [
      'expo-build-properties',
      { android: { buildArchs: ['armeabi-v7a', 'arm64-v8a'], kotlinVersion: KOTLIN } },
    ],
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

const PUSH = 'expo.modules.notifications';

/** What the libraries' own manifests get wrong for this app. */
const withManifest: ConfigPlugin = (base) =>
  withAndroidManifest(base, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    const service = (name: string, attributes: object) => ({ $: { 'android:name': name, ...attributes } });
    application.service = [
      // Keeps a call alive. It comes without a type, which Android 14 refuses.
      service('com.asterinet.react.bgactions.RNBackgroundActionsTask', {
        'android:foregroundServiceType': 'microphone|camera',
      }),
      // Google Play asks what they are for: nothing, here.
      service('com.oney.WebRTCModule.MediaProjectionService', { 'tools:node': 'remove' }),
      service('expo.modules.location.services.LocationTaskService', { 'tools:node': 'remove' }),
    ];
    // As it comes, it also runs when the phone starts. Google Play takes no such app that has a call's service.
    const receiver = {
      'android:name': `${PUSH}.service.NotificationsService`,
      'android:exported': 'false' as const,
      'tools:node': 'replace',
    };
    const action = [{ $: { 'android:name': `${PUSH}.NOTIFICATION_EVENT` } }];
    application.receiver = [{ $: receiver, 'intent-filter': [{ action }] }];
    // Without it Android 16 turns the app on a tablet.
    const upright = {
      'android:name': 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY',
      'android:value': 'true',
    };
    Object.assign(application, { property: [{ $: upright }] });
    return mod;
  });

/** The project's template is Expo's: what it no longer has stops the build. */
function changed(text: string, from: string, to: string): string {
  if (text.includes(to)) return text;
  if (!text.includes(from))
    throw new Error(`The Android project has no "${from}" any more: see app.config.ts.`);
  return text.replace(from, to);
}

/** The setting above reaches the libraries, but not the compiler itself. */
const withCompiler: ConfigPlugin = (base) =>
  withProjectBuildGradle(base, (mod) => {
    const compiler = 'org.jetbrains.kotlin:kotlin-gradle-plugin';
    mod.modResults.contents = changed(mod.modResults.contents, `${compiler}'`, `${compiler}:${KOTLIN}'`);
    return mod;
  });

const START = `    super.onCreate(null)
`;
const FRESH_START = `    // What Android brings back, or the recent apps do, comes with the notice or link that once started it.
    val fromRecents = android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY
    if (savedInstanceState != null || (intent.flags and fromRecents) != 0) setIntent(android.content.Intent())
${START}`;

const HEAD = `class MainActivity : ReactActivity() {
`;
const NEWEST_INTENT = `${HEAD}  // A link that comes before React Native runs is read from the intent.
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

`;

const withIntents: ConfigPlugin = (base) =>
  withMainActivity(base, (mod) => {
    const activity = changed(mod.modResults.contents, START, FRESH_START);
    mod.modResults.contents = changed(activity, HEAD, NEWEST_INTENT);
    return mod;
  });

export default withIntents(withCompiler(withManifest(config)));
