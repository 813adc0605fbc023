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

/** The colour behind the app, seen while screens turn or the keyboard moves. */
export function setSystemBackground(color: string): Promise<void> {
  return setBackgroundColorAsync(color);
}
