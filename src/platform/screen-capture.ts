import { requireOptionalNativeModule } from 'expo';

import type { ScreenCapture } from './types';

/** null where the phone has no such thing. A window takes the block over only when it opens. */
export async function loadScreenCapture(): Promise<ScreenCapture | null> {
  // Without its native half the package throws while it loads, which Metro makes fatal: ask first.
  if (!requireOptionalNativeModule('ExpoScreenCapture')) return null;
  const capture = await import('expo-screen-capture');
  return {
    block: capture.preventScreenCaptureAsync,
    allow: capture.allowScreenCaptureAsync,
    onScreenshot(fn) {
      const subscription = capture.addScreenshotListener(fn);
      return () => subscription.remove();
    },
  };
}
