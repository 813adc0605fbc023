import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  notificationAsync,
  performAndroidHapticsAsync,
  selectionAsync,
} from 'expo-haptics';
import { Vibration } from 'react-native';

import type { Haptic } from './types';

export type { Haptic };

const PLAY: Record<Haptic, () => Promise<void>> = {
  selection: () => selectionAsync(),
  light: () => impactAsync(ImpactFeedbackStyle.Light),
  medium: () => impactAsync(ImpactFeedbackStyle.Medium),
  heavy: () => impactAsync(ImpactFeedbackStyle.Heavy),
  soft: () => impactAsync(ImpactFeedbackStyle.Soft),
  success: () => notificationAsync(),
  segment_frequent_tick: () => performAndroidHapticsAsync(AndroidHaptics.Segment_Frequent_Tick),
  context_click: () => performAndroidHapticsAsync(AndroidHaptics.Context_Click),
  clock_tick: () => performAndroidHapticsAsync(AndroidHaptics.Clock_Tick),
  gesture_start: () => performAndroidHapticsAsync(AndroidHaptics.Gesture_Start),
};

/** A phone that can't do it stays still. */
export async function haptic(kind: Haptic): Promise<void> {
  try {
    await PLAY[kind]();
  } catch {}
}

/** Repeats milliseconds off, on, off … until the returned function is called. */
export function vibrateOnAndOn(pattern: number[]): () => void {
  Vibration.vibrate(pattern, true);
  return () => Vibration.cancel();
}
