import { onAppPhase } from './lifecycle';
import type { BiometricHardware, BiometricKind, BiometricPrompt, BiometricResult } from './types';

export type { BiometricHardware, BiometricPrompt, BiometricResult };

const load = () => import('expo-local-authentication');

export async function biometricHardware(): Promise<BiometricHardware> {
  const service = await load();
  const [hasHardware, enrolled, types] = await Promise.all([
    service.hasHardwareAsync(),
    service.isEnrolledAsync(),
    service.supportedAuthenticationTypesAsync(),
  ]);
  const { FINGERPRINT, FACIAL_RECOGNITION } = service.AuthenticationType;
  const kinds = types.map((type): BiometricKind =>
    type === FINGERPRINT ? 'fingerprint' : type === FACIAL_RECOGNITION ? 'face' : 'iris',
  );
  return { hasHardware, enrolled, kinds };
}

/** An answer comes as soon as the member is back; without one by then, the prompt was never shown. */
const ANSWERS_WITHIN_MS = 1_000;

/** Offers no way out through the phone's PIN, pattern or password. */
export async function authenticate(prompt: BiometricPrompt): Promise<BiometricResult> {
  const service = await load();
  // Android shows no prompt to an app that is just leaving the screen, and never says so.
  let lost: ReturnType<typeof setTimeout> | undefined;
  const stopWatching = onAppPhase((phase) => {
    clearTimeout(lost);
    if (phase === 'active') lost = setTimeout(service.cancelAuthenticate, ANSWERS_WITHIN_MS);
  });
  try {
    const result = await service.authenticateAsync({
      promptMessage: prompt.title,
      promptSubtitle: prompt.subtitle,
      cancelLabel: prompt.cancel,
      disableDeviceFallback: true,
    });
    return result.success ? { success: true } : { success: false, error: result.error };
  } finally {
    stopWatching();
    clearTimeout(lost);
  }
}
