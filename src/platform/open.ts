import { Linking } from 'react-native';

/** Rejects when no app on the phone can open it. */
export async function openUrl(url: string): Promise<void> {
  await Linking.openURL(url);
}

export function openAppSettings(): Promise<void> {
  return Linking.openSettings();
}
