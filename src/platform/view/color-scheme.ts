import { requireOptionalNativeModule } from 'expo-modules-core';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { Appearance, useColorScheme } from 'react-native';

import type { ColorScheme } from '../types';

/** What the system shows the app in, an override included. */
export function useSystemScheme(): ColorScheme | null {
  const scheme = useColorScheme();
  return scheme === 'light' || scheme === 'dark' ? scheme : null;
}

/** Turns keyboard, dialogs and other parts of the system to the app's look. */
export function setAppearanceOverride(look: ColorScheme | 'unspecified'): void {
  Appearance.setColorScheme(look);
}

interface NavigationBar {
  setStyle(buttons: ColorScheme): Promise<void>;
}

/** What the system draws: the colour seen while screens turn or the keyboard moves, and the strip under its buttons. */
export async function setSystemGround(color: string, look: ColorScheme): Promise<void> {
  // The library's own function lets nobody hear of a failure.
  const bar = requireOptionalNativeModule<NavigationBar>('ExpoNavigationBar');
  await Promise.all([setBackgroundColorAsync(color), bar?.setStyle(look === 'dark' ? 'light' : 'dark')]);
}
