import { hide, preventAutoHideAsync } from 'expo-splash-screen';

/** Call it while the first module loads; later the launch image may be gone already. */
export function holdLaunchSplash(): void {
  preventAutoHideAsync().catch(() => {});
}

export function hideLaunchSplash(): void {
  hide();
}
